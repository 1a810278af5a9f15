// When recurring plans buy. Days and times of day are those of the phone's zone.

import { type Translator, t as translate } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { DURATION_HOUR, DURATION_MINUTE } from '#/shared/time/duration';
import { durationFormatExplicit } from '#/shared/time/durationFormat';
import { AutoInvestInterval, DayOfWeek } from './autoInvestEnums';

export const daysOfWeek: DayOfWeek[] = [
  DayOfWeek.Monday,
  DayOfWeek.Tuesday,
  DayOfWeek.Wednesday,
  DayOfWeek.Thursday,
  DayOfWeek.Friday,
  DayOfWeek.Saturday,
  DayOfWeek.Sunday,
];

/** The last day that every month has, and that a user can choose. */
export const DAY_OF_MONTH_MAX = 28;

const NEW_PLAN_LEAD = 10 * DURATION_MINUTE;

/** Days, weeks and months are counted by the calendar. */
const PERIODS: Partial<Record<string, number>> = {
  '1m': DURATION_MINUTE,
  '1h': DURATION_HOUR,
  // Offered for bundles alone, but a plan made elsewhere may have it.
  '2h': 2 * DURATION_HOUR,
  '4h': 4 * DURATION_HOUR,
  '12h': 12 * DURATION_HOUR,
};

export type Schedule<Interval extends AutoInvestInterval = AutoInvestInterval> = {
  interval: Interval;
  /** Only its hour and minute count. */
  time: Date;
  dayOfWeek: DayOfWeek;
  dayOfMonth: number;
};

/** The first moment after now at that time of day; for a week or a month, on that day. */
export function getStartDate(
  interval: AutoInvestInterval,
  time: Date,
  dayOfWeek: DayOfWeek,
  dayOfMonth: number | string | undefined,
  now = dateNow(),
): Date {
  const on = (month: number, day: number) =>
    new Date(now.getFullYear(), month, day, time.getHours(), time.getMinutes());
  const month = now.getMonth();
  if (interval === AutoInvestInterval.Month) {
    // Plans that were made on one of the last days buy on a shorter month's last.
    const onDay = (inMonth: number) => {
      const last = new Date(now.getFullYear(), inMonth + 1, 0).getDate();
      return on(inMonth, Math.min(Number(dayOfMonth ?? 1), last));
    };
    return onDay(month) > now ? onDay(month) : onDay(month + 1);
  }
  const isWeekly = interval === AutoInvestInterval.Week;
  const day = now.getDate() + (isWeekly ? (dayOfWeek - now.getDay() + 7) % 7 : 0);
  return on(month, day) > now ? on(month, day) : on(month, day + (isWeekly ? 7 : 1));
}

function scheduleAt<Interval extends AutoInvestInterval>(
  interval: Interval,
  time: Date,
): Schedule<Interval> {
  const day = time.getDate();
  const isMonthly = interval === AutoInvestInterval.Month;
  const dayOfMonth = isMonthly ? day : Math.min(day, DAY_OF_MONTH_MAX);
  return { interval, time, dayOfWeek: time.getDay() as DayOfWeek, dayOfMonth };
}

export function scheduleOfNewPlan(now = dateNow()): Schedule<'1d'> {
  return scheduleAt(AutoInvestInterval.Day, new Date(now.getTime() + NEW_PLAN_LEAD));
}

export function scheduleOfPlan<Interval extends AutoInvestInterval>(
  interval: Interval,
  plan: { createdAt?: number; nextPurchaseAt?: number | null; startDate?: number },
): Schedule<Interval> {
  const known = plan.nextPurchaseAt ?? plan.startDate ?? plan.createdAt;
  return scheduleAt(interval, known ? dateFromSeconds(known) : dateNow());
}

function scheduleIsSame(a: Schedule, b: Schedule): boolean {
  return (
    a.interval === b.interval &&
    a.time.getHours() === b.time.getHours() &&
    a.time.getMinutes() === b.time.getMinutes() &&
    (a.interval !== AutoInvestInterval.Week || a.dayOfWeek === b.dayOfWeek) &&
    (a.interval !== AutoInvestInterval.Month || a.dayOfMonth === b.dayOfMonth)
  );
}

/**
 * When a schedule buys next. One that an edit has left as it was `saved` keeps its beat: an hourly
 * plan whose hour passes while the form is open goes on in an hour, not tomorrow.
 */
export function scheduleStartDate(schedule: Schedule, now: Date, saved?: Schedule): Date {
  const { interval, time, dayOfWeek, dayOfMonth } = schedule;
  const isKept = saved && scheduleIsSame(schedule, saved);
  if (isKept && saved.time > now) return saved.time;
  const period = PERIODS[interval];
  if (!isKept || !period) return getStartDate(interval, time, dayOfWeek, dayOfMonth, now);
  const beat = saved.time.getTime();
  const passed = Math.floor((now.getTime() - beat) / period) + 1;
  return new Date(beat + passed * period);
}

/** How long something has run since `createdAt`, in Unix seconds: "2 days 3 hours". */
export function autoInvestGetTimestampDiff(createdAt: number, t: Translator = translate): string {
  return durationFormatExplicit(dateNow().getTime() - dateFromSeconds(createdAt).getTime(), t);
}
