/*
 * Formats a time of the borrow feature, counted in seconds, not milliseconds.
 */
import { dateFormatSeconds } from '#/shared/time/dateFormat';

export function borrowTimeFormat(seconds: number): string {
  return dateFormatSeconds(seconds);
}
