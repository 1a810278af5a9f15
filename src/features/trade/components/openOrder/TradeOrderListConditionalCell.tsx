import { modalPresent } from '#/shared/designSystem';
import type {
  TradeConditionalOrder,
  TradeConditionalOrderOto,
} from '../../core/order/TradeConditionalOrder';
import { TradeOrderConditionalType } from '../../core/order/tradeOrderEnums';
import { TradeOrderListAllCell } from './TradeOrderListAllCell';
import { TradeOrderListConditionalCancelModal } from './TradeOrderListConditionalCancelModal';
import { TradeOrderListConditionalOcoCell } from './TradeOrderListConditionalOcoCell';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type Props = { order: TradeConditionalOrderOto; allowsMarketChange?: boolean };

/** An order that triggers others. */
function TradeOrderListConditionalOtoCell({ order: record, allowsMarketChange }: Props) {
  const { trigger_order: order } = record;
  const market = useTradeOrderMarket(order.marketName);
  return (
    <TradeOrderListAllCell
      allowsMarketChange={allowsMarketChange}
      market={market}
      onCancel={() =>
        modalPresent(TradeOrderListConditionalCancelModal, record, { disableFreeze: true })
      }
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
  return order.type === TradeOrderConditionalType.Oco ? (
    <TradeOrderListConditionalOcoCell {...props} order={order} />
  ) : (
    <TradeOrderListConditionalOtoCell {...props} order={order} />
  );
}
