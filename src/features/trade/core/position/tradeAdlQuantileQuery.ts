/*
 * Keeps the closing-queue levels of each market as the trade socket sends them, and picks the one
 * that fits a given position. Rows gather in a working map that belongs to one run of queryFn, and
 * a commit publishes a copy of it to the query. Readers then pass the published map to
 * tradeAdlQuantileForPosition.
 */
import { phantomData } from '#/shared/api/core/query/phantomData';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import type { SocketTradeRequest } from '#/shared/api/core/socket/socketTradeFrame';
import { SocketTradeSimpleSubscription } from '#/shared/api/core/socketTrade/SocketTradeSimpleSubscription';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { TradePositionSide } from './TradePositionSide';

type AdlRow = [market: string, long: number, short: number];

class TradeAdlQuantileSubscription extends SocketTradeSimpleSubscription<AdlRow[]> {
  override readonly authRequired = true;
  override readonly deprecated_supportsSubscribeAgain = false;

  requestMake(): SocketTradeRequest[] {
    return [{ method: 'adl_quantile.subscribe', params: [] }];
  }
}

const tradeAdlQuantileSub = new TradeAdlQuantileSubscription('adl_quantile.update');

/** How near the user's long and short positions are to being closed for others: 1 to 4, or 0. */
type TradeAdlQuantile = { long: number; short: number };
/** By the market's name on the trade socket. */
type TradeAdlQuantileMap = ReadonlyMap<string, TradeAdlQuantile>;

export function tradeAdlQuantileQuery(): QueryConfig<TradeAdlQuantileMap> {
  // Held in a variable because onCommit needs the config to say which query it updates.
  const config: QueryConfig<TradeAdlQuantileMap> = queryConfigRealtimeMake<TradeAdlQuantileMap>({
    queryKey: queryKeyMake(tradeAdlQuantileQuery),
    fedBy: [tradeOwnLine],
    queryFn: async () => {
      let quantiles = new Map<string, TradeAdlQuantile>();
      let didChange = false;
      const unsubscribe = socketTradeSubscribe(tradeAdlQuantileSub, {
        // A new connection starts from an empty map, so markets it doesn't mention don't keep
        // levels from the former one. What is already published stays until a message has come and
        // is committed.
        onConnect: () => {
          quantiles = new Map();
          didChange = false;
        },
        onMessage: (rows) => {
          // Rows are merged by market: one that a message leaves out keeps its levels, and a later
          // row for the same market wins.
          for (const [market, long, short] of rows) quantiles.set(market, { long, short });
          didChange = true;
        },
        onCommit: () => {
          if (didChange) {
            didChange = false;
            // The working map goes on changing, so readers get a copy that stays as it was
            // published.
            queryUpdate<TradeAdlQuantileMap>(config, new Map(quantiles));
          }
        },
      });
      return { data: phantomData(), unsubscribe };
    },
  });
  return config;
}

export function tradeAdlQuantileForPosition(
  quantiles: TradeAdlQuantileMap | undefined,
  market: string,
  positionSide: TradePositionSide,
  amount: string,
): number | null {
  const quantile = quantiles?.get(market);
  // Null means that nothing is known of the market, which differs from a level of 0.
  if (!quantile) return null;
  // A hedge side decides alone; only otherwise does the sign count, so one-way '-1.5' reads the
  // short level.
  const isShort =
    positionSide === TradePositionSide.HedgeShort ||
    (positionSide !== TradePositionSide.HedgeLong && amount.startsWith('-'));
  return isShort ? quantile.short : quantile.long;
}
