import type { TradeConditionalOrderOto } from '../../core/order/TradeConditionalOrder';
import { TradeOrderListAllCell } from './TradeOrderListAllCell';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type Props = { order: TradeConditionalOrderOto; allowsMarketChange?: boolean };

/** An order that triggers others. Cancelled as the order that it is, it takes them along. */
export function TradeOrderListConditionalOtoCell({
  order: { trigger_order: order },
  allowsMarketChange,
}: Props) {
  const market = useTradeOrderMarket(order.marketName);
  return (
    <TradeOrderListAllCell allowsMarketChange={allowsMarketChange} market={market} order={order} />
  );
}
