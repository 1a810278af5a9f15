/*
 * Keeps the premium index of a market current from socket pushes. Each query subscribes under its
 * market's name to one shared subscription, which splits a push into rows by market. The newest
 * row waits in a closure variable until the commit callback writes it to the query cache.
 */
import { phantomData } from '#/shared/api/core/query/phantomData';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { tradeLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { TradeMarketSubscription } from '../feed/TradeMarketSubscription';
import {
  type TradePremiumIndex,
  type TradePremiumIndexRow,
  tradePremiumIndexFromRow,
} from './TradePremiumIndex';

type Params = TradePremiumIndexRow | TradePremiumIndexRow[] | [];

/**
 * A bare row begins with the market's name, so an array in first place means many rows. An empty
 * array must count as a list too, or it would be read as a row without a market.
 */
function isRows(params: Params): params is TradePremiumIndexRow[] {
  return params.length === 0 || Array.isArray(params[0]);
}

class TradePremiumIndexSubscription extends TradeMarketSubscription<Params, TradePremiumIndexRow> {
  constructor() {
    super('premium_index');
  }

  updatesRead(params: Params): [market: string, row: TradePremiumIndexRow][] {
    const rows = isRows(params) ? params : [params];
    return rows.map((row) => [row[0], row]);
  }
}

/**
 * Shared by the queries of different markets, so that one request can name them together.
 */
const tradePremiumIndexSub = new TradePremiumIndexSubscription();

/** The premium index of one market, by its name on the trade socket. */
export function tradePremiumIndexQuery(tradeMarketName: string): QueryConfig<TradePremiumIndex> {
  const config = queryConfigRealtimeMake<TradePremiumIndex>({
    queryKey: queryKeyMake(tradePremiumIndexQuery, tradeMarketName),
    fedBy: [tradeLine],
    queryFn: async () => {
      let pending: TradePremiumIndex | undefined;
      const unsubscribe = socketTradeSubscribe(tradePremiumIndexSub, {
        params: tradeMarketName,
        onMessage: (row) => {
          pending = tradePremiumIndexFromRow(row);
        },
        // A value from before the connect must not be committed after it.
        onConnect: () => {
          pending = undefined;
        },
        onCommit: () => {
          // Rows 101 and 102 between two commits cause one cache write, with 102; without a new
          // row the cache stays untouched.
          if (pending) queryUpdate(config, pending);
          pending = undefined;
        },
      });
      return { data: phantomData(), unsubscribe };
    },
    enabled: true,
    meta: { momentary: true },
  });
  return config;
}
