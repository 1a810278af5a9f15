/*
 * Reads one market's open orders page by page over the trade socket and answers from them whether
 * an order is still open and how it looks now. Both answers go through one query config per
 * market, whose function loads the market list, then the pages, and merges the two into a flat
 * array.
 */
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import type { HttpReadContext } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { type RecordRead, recordRead } from '#/shared/api/core/query/recordRead';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { type TradePage, tradePagesLoad } from '../feed/tradePagesLoad';
import type { TradeOrder, TradeOrderSocket } from '../order/TradeOrder';
import { tradeOrderCacheDataIterate } from './TradeOrderCache';
import { tradeOrderCacheMake } from './tradeOrderCacheUpdate';
import { tradeOrderQuery } from './tradeOrderListFetch';

/** A market's open orders as the exchange has them now: the live list may be some seconds late. */
export async function tradeOrderMarketRead(
  context: HttpReadContext,
  market: string,
): Promise<TradeOrder[]> {
  const scope = apiScopeFromQuery(context);
  // The market list is awaited before any page is requested, because building the order cache
  // below takes it as an argument.
  const markets = await queryDependsOn(marketListQuery(), { scope });
  const pages = await tradePagesLoad((offset, limit) =>
    socketTradeExecute<TradePage<TradeOrderSocket>>(tradeOrderQuery({ market, offset, limit }), {
      scope,
    }),
  );
  // The pages become an order cache first, and the iterator then yields its orders as a plain
  // array.
  return [...tradeOrderCacheDataIterate(tradeOrderCacheMake(pages, markets).data)];
}

/**
 * A `gcTime` of 0 drops the result once nothing uses it, so an old list doesn't linger; without
 * retries a failed read surfaces at once.
 */
function tradeOrderMarketQuery(market: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeOrderMarketQuery, market),
    queryFn: (context) => tradeOrderMarketRead(context, market),
    gcTime: 0,
    retry: false,
  });
}

export async function tradeOrderIsOpen({
  id,
  market,
}: Pick<TradeOrder, 'id' | 'market'>): Promise<boolean> {
  // If the fetch rejects, so does this promise: false is returned only after a list was read that
  // lacks the id.
  const orders = await queryFetch(tradeOrderMarketQuery(market));
  return orders.some((order) => order.id === id);
}

/** An order as it is now; as it was known once it has ended: the exchange refuses its change. */
export function tradeOrderRead(
  known: TradeOrder,
  unread?: () => Promise<TradeOrder>,
): RecordRead<TradeOrder> {
  return recordRead(
    tradeOrderMarketQuery(known.market),
    (orders) => orders.find(({ id }) => id === known.id) ?? known,
    unread,
  );
}
