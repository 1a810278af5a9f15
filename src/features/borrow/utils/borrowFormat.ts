import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';

export function borrowTimeFormat(seconds: number): string {
  return dateFormat(dateFromSeconds(seconds));
}
