import { modalPresent } from '#/shared/designSystem';
import { TradeFormConfirmModal, type TradeFormConfirmPayload } from './TradeFormConfirmModal';

/** Resolves once the confirmed order is placed; rejects when it wasn't, or the user changed their mind. */
export function tradeFormConfirmModalPresent(order: TradeFormConfirmPayload): Promise<void> {
  return modalPresent(TradeFormConfirmModal, order);
}
