/*
 * Opens the cancel dialog for an order from the list and includes its partner if it has one. The
 * partner decides everything else: the wording, which table is shown and how many orders are
 * cancelled on confirmation. Only the presenting function is exported, so callers deal with a
 * promise and not with the dialog itself.
 */
import { type ModalProps, modalPresent } from '#/shared/designSystem';
import { tradeOrderCancelWhole } from '../../core/openOrder/tradeOrderCancelMutation';
import { useTradeOrderPartner } from '../../core/openOrder/useTradeOrderPartner';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { TradeOrderCancelModal } from './TradeOrderCancelModal';
import { TradeOrderPairTable } from './TradeOrderPairTable';
import { TradeOrderCancelModalTable } from './TradeOrderTable';
import { useTradeOrderMarket } from './useTradeOrderMarket';

function TradeOrderListAllCancelModal({ payload: order, ...props }: ModalProps<TradeOrder>) {
  const market = useTradeOrderMarket(order.marketName);
  const partner = useTradeOrderPartner(order);
  // Built anew on each render, so if the partner changes while the dialog is open, the table and
  // what confirming cancels change together. The order that was asked about stays first, as the
  // pair table takes market and side from it.
  const orders = partner ? [order, partner] : [order];
  return (
    <TradeOrderCancelModal
      {...props}
      isPair={partner !== undefined}
      onConfirm={() => tradeOrderCancelWhole(orders)}
      order={order}
    >
      {partner ? (
        <TradeOrderPairTable orders={orders} />
      ) : (
        <TradeOrderCancelModalTable market={market} order={order} />
      )}
    </TradeOrderCancelModal>
  );
}

/** Resolves once the order was cancelled; rejects with `ModalClosedError` when the user keeps it. */
export function tradeOrderListAllCancelModalPresent(order: TradeOrder): Promise<void> {
  return modalPresent(TradeOrderListAllCancelModal, order, { disableFreeze: true });
}
