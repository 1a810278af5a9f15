import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import type { MarketMeta } from '../market/MarketMeta';
import { tradeOrderGuessExecutionPrice } from '../order/tradeOrderValues';
import {
  type TradeOrderCache,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from './TradeOrderCache';
import { tradeOrderListQuery } from './tradeOrderListQuery';

function pricesRead(cache: TradeOrderCache): ReadonlySet<number> {
  const orders =
    cache.tag === TradeOrderCacheTag.List ? [...tradeOrderCacheDataIterate(cache.data)] : [];
  // Stop orders that still wait for their trigger aren't in the book.
  const booked = orders.filter(({ activated }) => activated !== 0);
  return new Set(booked.map((order) => Number(tradeOrderGuessExecutionPrice(order))));
}

/** The prices at which the user has orders on the market, for the order book's marks. */
export function useTradeOrderPrices({
  tradeMarketName,
}: Pick<MarketMeta, 'tradeMarketName'>): ReadonlySet<number> | undefined {
  return useQueryRealtime(tradeOrderListQuery({ market: tradeMarketName }), { select: pricesRead })
    .data;
}
