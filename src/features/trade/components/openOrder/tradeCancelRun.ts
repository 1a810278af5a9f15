import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { toastErrorShow, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { tradeOrderOutcomeIsUnknown } from '../../core/order/placement/tradeOrderOutcomeIsUnknown';

/** Cancels an order and tells how it went; a failure is thrown on, for the sheet to stay open. */
export async function tradeCancelRun(cancel: () => Promise<unknown>): Promise<void> {
  try {
    await cancel();
  } catch (error) {
    if (tradeOrderOutcomeIsUnknown(error)) toastErrorShow(t('trade.cancelOrder.unknown'));
    else apiErrorShowToast(error);
    throw error;
  }
  toastSuccessShow(t('trade.cancelOrder.toast'));
}
