import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ModalProps } from '#/shared/designSystem';
import { tradeOrderCancelMutation } from '../../core/openOrder/tradeOrderCancelMutation';
import {
  type TradeOrderTpslPair,
  tradeOrderTpslPairLegs,
} from '../../core/openOrder/tradeOrderTpslPairs';
import { TradeOrderCancelModal } from './TradeOrderCancelModal';
import { TradeOrderPairTable } from './TradeOrderPairTable';

/** Asks before a position loses its take-profit and stop-loss orders. */
export function TradeOrderListTpslCancelModal({
  payload: pair,
  onResolve,
}: ModalProps<TradeOrderTpslPair>) {
  const legs = tradeOrderTpslPairLegs(pair);
  const cancel = () =>
    mutationExecute(tradeOrderCancelMutation(), {
      id: pair.inner_order_id,
      market: legs[0]!.marketName,
    });
  return (
    <TradeOrderCancelModal
      isPair={legs.length > 1}
      onConfirm={cancel}
      onResolve={onResolve}
      order={legs[0]!}
    >
      <TradeOrderPairTable orders={legs} />
    </TradeOrderCancelModal>
  );
}
