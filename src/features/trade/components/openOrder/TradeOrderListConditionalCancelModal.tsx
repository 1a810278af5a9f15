/*
 * Fits a conditional record into the common cancel dialog. It picks one order to stand for the
 * record, chooses the wording and the table by the record's type, and supplies the mutation that
 * the dialog runs on confirming.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ModalProps } from '#/shared/designSystem';
import { tradeOrderConditionalCancelMutation } from '../../core/conditionalOrder/tradeOrderConditionalCancelMutation';
import { tradeOrderConditionalLegs } from '../../core/conditionalOrder/tradeOrderConditionalList';
import type { TradeConditionalOrder } from '../../core/order/TradeConditionalOrder';
import { TradeOrderConditionalType } from '../../core/order/tradeOrderEnums';
import { tradeOrderConditionalInner } from '../../core/order/tradeOrderFromTrade';
import { TradeOrderCancelModal } from './TradeOrderCancelModal';
import { TradeOrderPairTable } from './TradeOrderPairTable';
import { TradeOrderCancelModalTable } from './TradeOrderTable';
import { useTradeOrderMarket } from './useTradeOrderMarket';

/** Asks before a conditional order is cancelled: both orders of a pair, or one with those that it triggers. */
export function TradeOrderListConditionalCancelModal({
  payload: record,
  onResolve,
}: ModalProps<TradeConditionalOrder>) {
  // Gives the market and is what the dialog watches for an end; it isn't what gets cancelled.
  const order = tradeOrderConditionalInner(record);
  const market = useTradeOrderMarket(order.marketName);
  const isPair = record.type === TradeOrderConditionalType.Oco;
  // Sends the id of the record and not that of the inner order, so the record is cancelled as a
  // whole. A failure passes through to the dialog, which then stops being busy.
  const cancel = () =>
    mutationExecute(tradeOrderConditionalCancelMutation(), {
      id: record.id,
      market: order.marketName,
    });
  return (
    <TradeOrderCancelModal isPair={isPair} onConfirm={cancel} onResolve={onResolve} order={order}>
      {isPair ? (
        <TradeOrderPairTable orders={tradeOrderConditionalLegs(record)} />
      ) : (
        <TradeOrderCancelModalTable market={market} order={order} />
      )}
    </TradeOrderCancelModal>
  );
}
