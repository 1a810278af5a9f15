import { type DateFormatWithMaskOptions, dateFormatWithMask } from '#/shared/time/dateFormat';

/** The text by which the calendar knows a day, "2024-03-05". */
export function calendarDateFormat(
  date: Date,
  options?: Partial<DateFormatWithMaskOptions>,
): string {
  return dateFormatWithMask(date, { mask: 'YYYY-MM-DD', ...options });
}
