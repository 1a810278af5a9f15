import { phantomData } from '#/shared/api/core/query/phantomData';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { tradeLine } from '#/shared/api/core/socket/SocketLine';
import { jsonRpcResponseIsError } from '#/shared/api/core/socket/socketTradeFrame';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import type { TradeDeal } from './TradeDeal';
import { tradeDealsSub } from './tradeDealsSub';

const DEALS_MAX = 100;

/** The latest deals of a market, newest first. `market` is its name on the trade socket. */
export function tradeDealHistoryQuery(market: string): QueryConfig<TradeDeal[]> {
  const config = queryConfigRealtimeMake<TradeDeal[]>({
    queryKey: queryKeyMake(tradeDealHistoryQuery, market),
    fedBy: [tradeLine],
    queryFn: async () => {
      /** Lists not written yet, the latest last. */
      let received: TradeDeal[][] = [];
      /** The next deals are the latest ones anew, not further ones. */
      let isFresh = true;

      const unsubscribe = socketTradeSubscribe(tradeDealsSub, {
        params: market,
        onMessage: ([, deals]) => {
          // While the app is in the background nothing is written, and older ones would be cut anyway.
          if (received.push(deals) > DEALS_MAX) received.shift();
        },
        onConnect: () => {
          received = [];
        },
        onResult: (_request, response) => {
          if (response && !jsonRpcResponseIsError(response)) {
            received = [];
            isFresh = true;
          }
        },
        onCommit: () => {
          if (received.length > 0) {
            const known = isFresh ? [] : (queryGet(config) ?? []);
            const deals = [...received.reverse().flat(), ...known];
            received = [];
            isFresh = false;
            queryUpdate(config, deals.slice(0, DEALS_MAX));
          }
        },
      });
      return { data: phantomData(), unsubscribe };
    },
    enabled: true,
    meta: { momentary: true },
  });
  return config;
}
