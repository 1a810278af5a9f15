import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ModalProps } from '#/shared/designSystem';
import { tradeOrderConditionalCancelMutation } from '../../core/conditionalOrder/tradeOrderConditionalCancelMutation';
import type { TradeConditionalOrderOco } from '../../core/order/TradeConditionalOrder';
import { TradeOrderCancelModal } from './TradeOrderCancelModal';
import { TradeOrderPairTable } from './TradeOrderPairTable';

/** Asks before both orders of a pair are cancelled. */
export function TradeOrderListConditionalCancelModal({
  payload: { id, stop_loss, take_profit },
  onResolve,
}: ModalProps<TradeConditionalOrderOco>) {
  const cancel = () =>
    mutationExecute(tradeOrderConditionalCancelMutation(), { id, market: take_profit.marketName });
  return (
    <TradeOrderCancelModal isPair onConfirm={cancel} onResolve={onResolve} order={take_profit}>
      <TradeOrderPairTable orders={[take_profit, stop_loss]} />
    </TradeOrderCancelModal>
  );
}
