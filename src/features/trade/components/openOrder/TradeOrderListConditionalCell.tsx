/*
 * Chooses the cell for a conditional record. One that triggers others is shown as its trigger
 * order, a guard as a take-profit and stop-loss pair, and any other as a plain pair. For the first
 * two, cancelling opens the modal with the whole record; the plain pair's cell opens it by itself.
 */
import { modalPresent } from '#/shared/designSystem';
import { tradeOrderConditionalIsGuard } from '../../core/conditionalOrder/tradeOrderConditionalList';
import type {
  TradeConditionalOrder,
  TradeConditionalOrderOto,
} from '../../core/order/TradeConditionalOrder';
import { TradeOrderConditionalType } from '../../core/order/tradeOrderEnums';
import { TradePositionSide } from '../../core/position/TradePositionSide';
import { TradeOrderListAllCell } from './TradeOrderListAllCell';
import { TradeOrderListConditionalCancelModal } from './TradeOrderListConditionalCancelModal';
import { TradeOrderListConditionalOcoCell } from './TradeOrderListConditionalOcoCell';
import { TradeOrderListTpslCell } from './TradeOrderListTpslCell';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type Props = { order: TradeConditionalOrderOto; allowsMarketChange?: boolean };

function cancelAsk(record: TradeConditionalOrder) {
  return modalPresent(TradeOrderListConditionalCancelModal, record, { disableFreeze: true });
}

/** An order that triggers others. */
function TradeOrderListConditionalOtoCell({ order: record, allowsMarketChange }: Props) {
  // The orders that it triggers aren't shown in the cell.
  const { trigger_order: order } = record;
  const market = useTradeOrderMarket(order.marketName);
  return (
    <TradeOrderListAllCell
      allowsMarketChange={allowsMarketChange}
      market={market}
      onCancel={() => cancelAsk(record)}
      order={order}
    />
  );
}

/** A pair of orders, or one that triggers others. */
export function TradeOrderListConditionalCell({
  order,
  ...props
}: {
  order: TradeConditionalOrder;
  allowsMarketChange?: boolean;
}) {
  // Checked first, as this type has no pair of legs to read further down.
  if (order.type === TradeOrderConditionalType.Oto) {
    return <TradeOrderListConditionalOtoCell {...props} order={order} />;
  }
  if (!tradeOrderConditionalIsGuard(order)) {
    return <TradeOrderListConditionalOcoCell {...props} order={order} />;
  }
  // The cell expects a pair as the open orders give it, so the record's id takes the place of
  // `inner_order_id`.
  const { id, stop_loss, take_profit } = order;
  // Either leg can tell the side: the take-profit if there is one, else the stop-loss. A missing
  // side counts as one-way.
  const { position_side = TradePositionSide.OneWay } = take_profit ?? stop_loss;
  return (
    <TradeOrderListTpslCell
      {...props}
      onCancel={() => cancelAsk(order)}
      pair={{ inner_order_id: id, position_side, stop_loss, take_profit }}
    />
  );
}
