import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import type { DateRange } from '#/shared/time/dateRange';

/** Whole local days: `to` is the midnight that ends the last one. */
export type AffiliatePeriod = DateRange;

function midnightOf(date: Date, daysLater = 0): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater);
}

/** Today and the thirty days before it. */
export function getDefaultAffiliateMonthPeriodParams(): AffiliatePeriod {
  const now = dateNow();
  return { from: midnightOf(now, -30), to: midnightOf(now, 1) };
}

/** From a calendar's first and last day. */
export function periodFromDays({ from, to }: DateRange): AffiliatePeriod {
  return { from: midnightOf(from), to: midnightOf(to, 1) };
}

export function periodIntoDays({ from, to }: AffiliatePeriod): DateRange {
  return { from, to: midnightOf(to, -1) };
}

export function periodIntoFilters({ from, to }: AffiliatePeriod) {
  return { from: dateToSeconds(from), to: dateToSeconds(to) };
}
