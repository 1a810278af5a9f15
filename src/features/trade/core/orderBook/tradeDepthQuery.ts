/*
 * Keeps a query's data in step with the books that the shared depth subscription hands to its
 * listener. A message only replaces the pending book; the following commit writes it, at once or,
 * at medium performance, after a delay. A new connection or a step taken over discards the pending
 * book, while the data already in the query stays.
 */
import { phantomData } from '#/shared/api/core/query/phantomData';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryInvalidateLive } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { tradeLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { TradeStorePerformance } from '../store/TradeStorePerformance';
import { tradeStore } from '../store/tradeStore';
import type { TradeDepthCache } from './tradeDepthCache';
import { TRADE_DEPTH_LIMIT, tradeDepthSub } from './tradeDepthSub';

const MEDIUM_DELAY = 500;

export type TradeDepthQueryParams = {
  /** The market's name on the trade socket. */
  market: string;
  /** The price step, never "0". */
  aggregation: string;
};

/**
 * The live order book of a market. Show a market at one price step at a time (`useDepth` does):
 * books at two steps would take the stream from each other.
 */
export function tradeDepthQuery({
  market,
  aggregation,
}: TradeDepthQueryParams): QueryConfig<TradeDepthCache> {
  const config = queryConfigRealtimeMake<TradeDepthCache>({
    queryKey: queryKeyMake(tradeDepthQuery, { market, aggregation }),
    fedBy: [tradeLine],
    queryFn: async () => {
      /** Not written yet. */
      let book: TradeDepthCache | undefined;
      let writeTimer: ReturnType<typeof setTimeout> | undefined;

      const write = () => {
        writeTimer = undefined;
        // Compared by identity: a book that the query already holds causes no update.
        if (book && book !== queryGet(config)) queryUpdate(config, book);
        book = undefined;
      };
      const unsubscribe = socketTradeSubscribe(tradeDepthSub, {
        params: [market, TRADE_DEPTH_LIMIT, aggregation],
        onMessage: (changed) => {
          book = changed;
        },
        onCommit: () => {
          if (tradeStore.getState().performance !== TradeStorePerformance.Medium) {
            write();
          } else if (book) {
            // A running timer is kept, so steady changes can't put the write off; it writes the
            // newest book.
            writeTimer ??= setTimeout(write, MEDIUM_DELAY);
          }
        },
        // A pending book of the former connection must not be written. A timer still running then
        // finds nothing or a newer book.
        onConnect: () => {
          book = undefined;
        },
        onForceUnsubscribe: () => {
          clearTimeout(writeTimer);
          writeTimer = undefined;
          book = undefined;
          // Whoever shows this step again subscribes anew.
          setTimeout(() => void queryInvalidateLive(config), 0);
        },
      });
      // Joining a step already confirmed can deliver the book during the subscribe call, so it may
      // be here already.
      return {
        data: book ?? phantomData(),
        unsubscribe: () => {
          clearTimeout(writeTimer);
          unsubscribe();
        },
      };
    },
    enabled: true,
    meta: { momentary: true },
  });
  return config;
}
