import { dateAlignToEndOf, dateAlignToStartOf } from '#/shared/time/dateAlign';
import { dateNow } from '#/shared/time/dateNow';
import type { DateRange } from '#/shared/time/dateRange';
import { TimeUnit } from '#/shared/time/TimeUnit';

/** Conversions are listed for so many days at a time, today included. */
export const HISTORY_CONVERT_DAYS = 30;

export function historyConvertDateRangeDefault(): DateRange {
  const to = dateAlignToEndOf(dateNow(), TimeUnit.Day);
  const from = dateAlignToStartOf(new Date(to), TimeUnit.Day);
  // Days of the calendar: a clock change makes one longer or shorter.
  from.setDate(from.getDate() - (HISTORY_CONVERT_DAYS - 1));
  return { from, to };
}
