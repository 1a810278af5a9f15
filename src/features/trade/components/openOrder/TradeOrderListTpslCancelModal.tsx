/*
 * Asks for confirmation before the orders of a take-profit and stop-loss pair are cancelled. The
 * pair is turned into a list of legs once, and that same list picks the wording, fills the table
 * and is what gets cancelled on confirmation.
 */
import type { ModalProps } from '#/shared/designSystem';
import { tradeOrderCancelWhole } from '../../core/openOrder/tradeOrderCancelMutation';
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
  // The pair must hold at least one order, because the first leg is read below without a check.
  const legs = tradeOrderTpslPairLegs(pair);
  return (
    <TradeOrderCancelModal
      isPair={legs.length > 1}
      onConfirm={() => tradeOrderCancelWhole(legs)}
      onResolve={onResolve}
      order={legs[0]!}
    >
      <TradeOrderPairTable orders={legs} />
    </TradeOrderCancelModal>
  );
}
