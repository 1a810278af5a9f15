import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { type ModalProps, modalPresent } from '#/shared/designSystem';
import { tradeOrderCancelMutation } from '../../core/openOrder/tradeOrderCancelMutation';
import { useTradeOrderPartner } from '../../core/openOrder/useTradeOrderPartner';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { TradeOrderCancelModal } from './TradeOrderCancelModal';
import { TradeOrderPairTable } from './TradeOrderPairTable';
import { TradeOrderCancelModalTable } from './TradeOrderTable';
import { useTradeOrderMarket } from './useTradeOrderMarket';

function TradeOrderListAllCancelModal({ payload: order, ...props }: ModalProps<TradeOrder>) {
  const market = useTradeOrderMarket(order.marketName);
  const partner = useTradeOrderPartner(order);
  const cancel = () =>
    mutationExecute(tradeOrderCancelMutation(), { id: order.id, market: order.marketName });
  return (
    <TradeOrderCancelModal
      {...props}
      isPair={partner !== undefined}
      onConfirm={cancel}
      order={order}
    >
      {partner ? (
        <TradeOrderPairTable orders={[order, partner]} />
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
