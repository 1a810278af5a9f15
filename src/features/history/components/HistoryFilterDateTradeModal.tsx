/*
 * Turns a trade history period into date limits and shows the shared range picker with them and a
 * notice. The remaining modal props pass through as they are, so the picker itself settles the
 * caller's modal.
 */
import type { ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { DateRangeSelectModal } from '#/shared/time/DateRangeSelectModal';
import type { DateRange } from '#/shared/time/dateRange';
import {
  type HistoryReportTimePeriod,
  historyReportTimePeriodIntoDateLimits,
} from '../core/historyPeriod';

type Payload = { date?: DateRange; isLite: boolean; timePeriod: HistoryReportTimePeriod };

/** Lets the user pick days of the recent trades, or of the archive. */
export function HistoryFilterDateTradeModal({
  payload: { date, isLite, timePeriod },
  ...modal
}: ModalProps<Payload, DateRange>) {
  const notice = t(
    isLite ? 'liteHistory.convert.periodLimit' : 'history.filterDateTradeModal.limitAlert.text',
  );
  const limits = historyReportTimePeriodIntoDateLimits(timePeriod);
  // `notice` and `value` come after the spread, so the limits can't override them.
  return <DateRangeSelectModal {...modal} payload={{ ...limits, notice, value: date }} />;
}
