/*
 * Builds the steps that show how a fixed plan will run, with dates and titles already worded for
 * display. One function derives the dates from the current time and a term in minutes; the other
 * takes them from a quote's payouts and slots the end of the fee in between. Both begin with the
 * opening step.
 */
import { dayFormat } from '#/shared/time/dateFormat';
// The dated steps of a fixed plan that is about to be opened.

import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import type { Translator } from '#/shared/localization/t';
import { secondsFromMilliseconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { durationFromMinutes } from '#/shared/time/duration';
import type { EarnPeriodicQuote } from '../core/api/earnFixedPlans';

export type EarnScheduleStep = { dateText: string; isDone: boolean; title: string };

const step = (dateText: string, title: string): EarnScheduleStep => ({
  dateText,
  isDone: true,
  title,
});

/** `now` is in milliseconds. */
export function earnFixedScheduleSteps(t: Translator, minutes?: number, now = dateNow().getTime()) {
  // An unknown term gives the missing mark; 0 is a known term and still gives a date.
  const dayAfter = (passed: number | undefined) =>
    passed === undefined
      ? FORMAT_MISSING
      : dayFormat(secondsFromMilliseconds(now + durationFromMinutes(passed)));
  return [
    step(
      minutes === undefined ? FORMAT_MISSING : dayAfter(0),
      t('earn.v2.createPlan.fixedSchedule.1'),
    ),
    step(dayAfter(minutes), t('earn.v2.createPlan.fixedSchedule.2')),
    step(dayAfter(minutes), t('earn.v2.createPlan.fixedSchedule.3')),
  ];
}

export function earnFixedSchedulePeriodicSteps(
  t: Translator,
  {
    feeEndsAt,
    payouts,
    payoutsCount: total,
  }: Pick<EarnPeriodicQuote, 'feeEndsAt' | 'payouts' | 'payoutsCount'>,
) {
  const steps = payouts.map(({ number, scheduledAt }) =>
    step(
      dayFormat(scheduledAt),
      t(number === total ? 'earn.periodic.schedule.lastPayout' : 'earn.periodic.schedule.payout', {
        number,
        total,
      }),
    ),
  );
  if (feeEndsAt != null) {
    // Relies on payouts sorted by time. The comparison is strict: with payouts at 10, 20 and 30
    // and the fee ending at 20, the index is 2, so the fee step follows the second payout. If no
    // payout is later, the index is -1 and the step goes last.
    const firstAfter = payouts.findIndex(({ scheduledAt }) => scheduledAt > feeEndsAt);
    const feeEnd = step(dayFormat(feeEndsAt), t('earn.periodic.schedule.feeEnds'));
    steps.splice(firstAfter < 0 ? steps.length : firstAfter, 0, feeEnd);
  }
  return [step(t('earn.periodic.schedule.now'), t('earn.v2.createPlan.fixedSchedule.1')), ...steps];
}
