import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { MarketMeta } from '../MarketMeta';
import type { MarketDynamic } from '../marketDynamic';
import { marketMetaStandIn } from '../marketMetaGuess';
import { MARKET_POLL_INTERVAL } from './marketDynamicFetch';

/**
 * The wait in milliseconds between attempts while there is no data.
 */
const MISSING_POLL_INTERVAL = 30_000;

/** One market with its current figures. */
export type MarketInfo = MarketMeta & Pick<MarketDynamic, 'dynamic' | 'price' | 'volume'>;

export async function marketInfoFetch(
  context: { signal: AbortSignal },
  market: string,
  graph: 0 | 1,
): Promise<MarketInfo> {
  const path = fillPath('/v2/trade/markets/:market', { market });
  const info = await httpRead<MarketInfo>(context, path, { graph });
  return recordFill(info, marketMetaStandIn({ ...info, market }));
}

export function marketInfoQuery({ market }: { market: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(marketInfoQuery, { market }),
    queryFn: (context) => marketInfoFetch(context, market, 0),
    enabled: market !== '',
    meta: { persist: true },
    // Each attempt takes the error from the screen, and with it the user's way to try again.
    refetchInterval: ({ state }) => (state.data ? MARKET_POLL_INTERVAL : MISSING_POLL_INTERVAL),
  });
}
