import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { tradeOrderGuessExecutionPrice } from '../order/tradeOrderValues';
import { tradeDepthRowPrice } from '../orderBook/tradeDepthRowPrice';
import { useAggregation } from '../orderBook/useAggregation';
import {
  type TradeOrderCache,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from './TradeOrderCache';
import { tradeOrderListQuery } from './tradeOrderListQuery';

function pricesRead(cache: TradeOrderCache, step: string): ReadonlySet<number> {
  const orders =
    cache.tag === TradeOrderCacheTag.List ? [...tradeOrderCacheDataIterate(cache.data)] : [];
  // Stop orders that still wait for their trigger aren't in the book.
  const booked = orders.filter(({ activated }) => activated !== 0);
  return new Set(
    booked.map((order) =>
      tradeDepthRowPrice(tradeOrderGuessExecutionPrice(order) || '0', order.side, step),
    ),
  );
}

/** The prices at which the user has orders in the market's book, grouped like the book. */
export function useTradeOrderPrices(market: MarketMeta): ReadonlySet<number> | undefined {
  const { humanValue } = useAggregation(market);
  return useQueryRealtime(tradeOrderListQuery({ market: market.tradeMarketName }), {
    select: (cache) => pricesRead(cache, humanValue),
  }).data;
}
