// The exchange counts days in UTC, wherever the phone is.

import type { EnumValue } from '#/shared/other/core/EnumValue';
import { dateToSeconds } from '#/shared/time/date';
import { dateAlignToStartOf } from '#/shared/time/dateAlign';
import { dateNow } from '#/shared/time/dateNow';
import type { DateRange } from '#/shared/time/dateRange';
import { MILLISECONDS_DAY } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { TimeZone } from '#/shared/time/TimeZone';

export const AnalyticsTimePeriod = {
  Today: 'Today',
  Week: 'Week',
  Month: 'Month',
  Year: 'Year',
  Custom: 'Custom',
} as const;
export type AnalyticsTimePeriod = EnumValue<typeof AnalyticsTimePeriod>;

/** Without `to` it reaches up to the present. */
export type AnalyticsRange = Partial<DateRange>;

/** The same in seconds. */
export type AnalyticsRangeParams = { from?: number; to?: number };

/** `dateRange` is read for the custom period only. */
export type AnalyticsPeriodChoice = { timePeriod: AnalyticsTimePeriod; dateRange?: AnalyticsRange };

/** The lengths of the standard periods, today included. */
export const ANALYTICS_PERIOD_DAYS = [1, 7, 30, 90, 180, 365] as const;

const DAYS: { [Period in AnalyticsTimePeriod]?: number } = { Week: 7, Month: 30, Year: 365 };

function periodStart(now: Date, days: number): Date {
  const first = new Date(now.getTime() - (days - 1) * MILLISECONDS_DAY);
  return dateAlignToStartOf(first, TimeUnit.Day, { timeZone: TimeZone.Utc });
}

export function analyticsTimePeriodToDateRange({
  timePeriod,
  dateRange = {},
}: AnalyticsPeriodChoice): AnalyticsRange {
  if (timePeriod === AnalyticsTimePeriod.Custom) return dateRange;
  return { from: periodStart(dateNow(), DAYS[timePeriod] ?? 1) };
}

export function analyticsTotalPnlQueryFrom(now: Date): number[] {
  return ANALYTICS_PERIOD_DAYS.map((days) => dateToSeconds(periodStart(now, days)));
}

export function analyticsRangeParams({ from, to }: AnalyticsRange): AnalyticsRangeParams {
  return { ...(from && { from: dateToSeconds(from) }), ...(to && { to: dateToSeconds(to) }) };
}
