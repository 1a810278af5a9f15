import { dateAlignToEndOf, dateAlignToStartOf, dateOffsetBackBy } from '#/shared/time/date';
import type { DateRange } from '#/shared/time/dateRange';
import { DURATION_DAY } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';

/** Conversions are listed for so many days at a time, today included. */
export const HISTORY_CONVERT_DAYS = 30;

export function historyConvertDateRangeDefault(): DateRange {
  const to = dateAlignToEndOf(new Date(), TimeUnit.Day);
  const from = dateOffsetBackBy(new Date(to), (HISTORY_CONVERT_DAYS - 1) * DURATION_DAY);
  return { from: dateAlignToStartOf(from, TimeUnit.Day), to };
}
