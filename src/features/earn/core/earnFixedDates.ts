import { dateFromSeconds, dateOffsetBy } from '#/shared/time/date';
import { durationFromLiteral, durationFromMinutes } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import type { EarnFixedInvestment } from './api/earnFixedInvestments';

type Term = Pick<EarnFixedInvestment, 'openedAt' | 'period'>;

const CLOSING_TIME = durationFromMinutes(5);

/** When the plan pays out at the end of its term. */
export function lendingPlanPaymentDate({ openedAt, period }: Term): Date {
  return dateOffsetBy(dateFromSeconds(openedAt), durationFromMinutes(period));
}

/** In its last minutes a plan is left to close by itself. `now` is in milliseconds. */
export function earnFixedCanClose(term: Term, now: number): boolean {
  const left = lendingPlanPaymentDate(term).getTime() - now;
  // Of a plan whose times didn't come, the exchange judges.
  return Number.isNaN(left) || left >= CLOSING_TIME;
}

/** The share of the term that has passed, from 0 to 1. */
export function earnFixedProgress({ openedAt, period }: Term, now: number): number {
  const share = (now - dateFromSeconds(openedAt).getTime()) / durationFromMinutes(period);
  return Math.min(Math.max(share, 0), 1);
}

export function earnFixedCheckpointDate(baseDate: Date, days: number): Date {
  return dateOffsetBy(new Date(baseDate), durationFromLiteral(days, TimeUnit.Day));
}

/** The interest that a close at `now` pays: that of the last checkpoint reached, if these are known. */
export function earnFixedEarlyInterest(
  investment: Pick<EarnFixedInvestment, 'earlyClosureCheckpoints' | 'openedAt'>,
  now: number,
): string | undefined {
  const { earlyClosureCheckpoints, openedAt } = investment;
  if (!earlyClosureCheckpoints || openedAt == null) return undefined;
  const opened = dateFromSeconds(openedAt);
  const reached = earlyClosureCheckpoints.findLast(
    ({ daysThreshold }) => earnFixedCheckpointDate(opened, daysThreshold).getTime() <= now,
  );
  return reached?.interestAmount ?? '0';
}
