/*
 * Reads open orders page by page over a socket made for the one call, and builds the order cache
 * from them. A dropped connection starts the paging again from the beginning. A rate limit leaves
 * a bare total if some page had already told it; other errors go to the caller.
 */
import type { MarketCache } from '#/features/markets/core/market/marketCache';
import type { ApiScope } from '#/shared/api/core/http/apiScope';
import {
  SocketTradeError,
  socketRpcErrorIsRateLimited,
} from '#/shared/api/core/socketTrade/SocketTradeError';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { socketTradeDestroy, socketTradeMake } from '#/shared/api/core/socketTrade/socketTradeMake';
import { dateToSeconds } from '#/shared/time/date';
import { timeGet } from '#/shared/time/timeGet';
import { type TradePage, tradePagesLoad } from '../feed/tradePagesLoad';
import type { TradeOrderSocket } from '../order/TradeOrder';
import { type TradeOrderCache, TradeOrderCacheTag } from './TradeOrderCache';
import { tradeOrderCacheMake } from './tradeOrderCacheUpdate';

type PageParams = {
  /** The market's name on the trade socket; all markets without it. */
  market?: string;
  offset: number;
  limit: number;
};

export function tradeOrderQuery({ market = '', offset, limit }: PageParams) {
  return { method: 'order.query', params: [market, offset, limit], authRequired: true };
}

/**
 * Loads the open orders, of one market or of all, on a connection of its own, so that nothing else
 * waits for them.
 */
export async function tradeOrderListFetch(
  markets: MarketCache,
  scope: ApiScope,
  market?: string,
): Promise<TradeOrderCache> {
  // Read before the first page is asked for, so that a total is not dated later than the answer it
  // came from.
  const startTime = dateToSeconds(await timeGet());
  const socket = socketTradeMake();
  let total: number | undefined;

  const ask = async (offset: number, limit: number) => {
    const request = tradeOrderQuery({ market, offset, limit });
    const page = await socketTradeExecute<TradePage<TradeOrderSocket>>(request, { scope, socket });
    // The first answer's total stays, through later pages and restarts alike.
    total ??= Number(page.total);
    return page;
  };
  try {
    for (;;) {
      try {
        return tradeOrderCacheMake(await tradePagesLoad(ask), markets);
      } catch (error) {
        // Without the check for an abort, a cancelled load would go on retrying.
        if (!wasDropped(error) || scope.signal.aborted) throw error;
        // The connection comes back by itself.
      }
    }
  } catch (error) {
    // Compared with undefined because a total of 0 is an answer too.
    if (total !== undefined && socketRpcErrorIsRateLimited(error)) {
      return { tag: TradeOrderCacheTag.Total, total, lastPutTime: startTime };
    }
    throw error;
  } finally {
    socketTradeDestroy(socket);
  }
}

/**
 * An error that carries an RPC error is the server's answer, and asking again at once would not
 * change it.
 */
function wasDropped(error: unknown): boolean {
  return error instanceof SocketTradeError && error.rpcError === undefined;
}
