import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  type TradeOrderCache,
  TradeOrderCacheOnlyTotalError,
  TradeOrderCacheTag,
} from '../../core/openOrder/TradeOrderCache';
import { TradeOrderListTpslFilter } from '../../core/openOrder/TradeOrderListFilter';
import { tradeOrderListQuery } from '../../core/openOrder/tradeOrderListQuery';
import { tradeOrderCacheTpslDtoMake } from '../../core/openOrder/tradeOrderTpslPairs';
import { TradeOrderFlashList } from './TradeOrderFlashList';
import type { TradeOrderListProps } from './TradeOrderListProps';
import { TradeOrderListTpslCell } from './TradeOrderListTpslCell';

function pairsMake(cache: TradeOrderCache) {
  return cache.tag === TradeOrderCacheTag.List ? tradeOrderCacheTpslDtoMake(cache.data).data : [];
}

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
  const filter = {
    market: market?.tradeMarketName,
    positionSide,
    tpsl: TradeOrderListTpslFilter.OnlyTpsl,
  };
  const {
    data: pairs,
    error,
    isPending,
    refetch,
  } = useQueryRealtime(tradeOrderListQuery(filter), { select: pairsMake });
  const isRateLimited = error instanceof TradeOrderCacheOnlyTotalError;
  return (
    <TradeOrderFlashList
      {...props}
      data={pairs ?? []}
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
