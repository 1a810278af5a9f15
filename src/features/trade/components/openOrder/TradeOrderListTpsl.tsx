import { TradeOrderCacheOnlyTotalError } from '../../core/openOrder/TradeOrderCache';
import { tradeOrderCacheTpslDtoMake } from '../../core/openOrder/tradeOrderTpslPairs';
import { tradeOrderIsTpsl } from '../../core/order/tradeOrderTpsl';
import { useTradeOrdersMarked } from '../../core/position/useTradeOrdersMarked';
import { TradeOrderFlashList } from './TradeOrderFlashList';
import type { TradeOrderListProps } from './TradeOrderListProps';
import { TradeOrderListTpslCell } from './TradeOrderListTpslCell';

/** The take-profit and stop-loss orders, in pairs. */
export function TradeOrderListTpsl({
  market,
  positionSide,
  allowsMarketChange,
  // These are always.
  isOnCollateral: _isOnCollateral,
  mini: _,
  ...props
}: TradeOrderListProps) {
  const filter = { market: market?.tradeMarketName, positionSide };
  const { data: orders, error, isPending, refetch } = useTradeOrdersMarked(filter);
  const isRateLimited = orders === null || error instanceof TradeOrderCacheOnlyTotalError;
  const { data: pairs } = tradeOrderCacheTpslDtoMake(orders?.filter(tradeOrderIsTpsl) ?? []);
  return (
    <TradeOrderFlashList
      {...props}
      data={pairs}
      isRateLimited={isRateLimited}
      keyExtractor={({ inner_order_id }) => String(inner_order_id)}
      loading={isPending}
      onRetry={error && !isRateLimited ? refetch : null}
      renderItem={({ item }) => (
        <TradeOrderListTpslCell allowsMarketChange={allowsMarketChange} pair={item} />
      )}
    />
  );
}
