import { dateFromSeconds } from '#/shared/time/date';
import { dateIsSameDay } from '#/shared/time/dateAlign';
import type { EarnFlexHourlyAccrual } from './api/earnFlexInvestments';

export type EarnAccrualDay = { tag: 'date'; createdAt: number };

export type EarnAccrualItem = EarnAccrualDay | EarnFlexHourlyAccrual;

/** The accruals in their order, with a separator before each run of one calendar day. */
export function earnAccrualList(rows: EarnFlexHourlyAccrual[]): EarnAccrualItem[] {
  return rows.flatMap((row, index): EarnAccrualItem[] => {
    const before = rows[index - 1];
    const isSameDay =
      before && dateIsSameDay(dateFromSeconds(before.date), dateFromSeconds(row.date));
    return isSameDay ? [row] : [{ tag: 'date', createdAt: row.date }, row];
  });
}
