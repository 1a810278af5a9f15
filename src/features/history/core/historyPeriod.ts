// Trades older than 90 days lie in an archive of their own, which lists and reports ask for by name.

import type { EnumValue } from '#/shared/other/core/EnumValue';
import { dateOffsetBackBy, dateToSeconds } from '#/shared/time/date';
import { dateAlignToStartOf } from '#/shared/time/dateAlign';
import { dateNow } from '#/shared/time/dateNow';
import type { DateRange } from '#/shared/time/dateRange';
import { DURATION_DAY } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { TimeZone } from '#/shared/time/TimeZone';

export const HistoryReportTimePeriod = { Recent: 'recent', Old: 'old' } as const;
export type HistoryReportTimePeriod = EnumValue<typeof HistoryReportTimePeriod>;

const RECENT_DAYS = 90;

/** The start of the day on which the recent trades begin. */
function historyTradePartitioningDateLast(): Date {
  const date = dateOffsetBackBy(dateNow(), RECENT_DAYS * DURATION_DAY);
  return dateAlignToStartOf(date, TimeUnit.Day, { timeZone: TimeZone.Utc });
}

export function historyReportTimePeriodIntoDateLimits(period: HistoryReportTimePeriod): {
  dateMin?: Date;
  dateMax?: Date;
} {
  const date = historyTradePartitioningDateLast();
  return period === HistoryReportTimePeriod.Old ? { dateMax: date } : { dateMin: date };
}

/** The bounds of a range as the exchange takes them: seconds, both of them included. */
export function historyDateIntoFilters(range: DateRange | undefined) {
  return range ? { from: dateToSeconds(range.from), to: dateToSeconds(range.to) } : {};
}

/** The same for trades: without a range, all of the period. */
export function historyTradeDateIntoFilters(
  range: DateRange | undefined,
  period: HistoryReportTimePeriod,
): { from?: number; to?: number } {
  if (range) return historyDateIntoFilters(range);
  const bound = dateToSeconds(historyTradePartitioningDateLast());
  return period === HistoryReportTimePeriod.Old ? { to: bound - 1 } : { from: bound };
}
