/*
 * Polls the figures of all markets; each answer also reaches the freshest figures, and callers may
 * turn the interval off.
 */
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { MARKET_POLL_INTERVAL, marketDynamicFetch } from './marketDynamicFetch';

/** The live figures of all markets. */
export function marketDynamicListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(marketDynamicListQuery),
    // No `match` parameter means all markets.
    queryFn: (context) => marketDynamicFetch(context),
    enabled: true,
    refetchInterval: MARKET_POLL_INTERVAL,
  });
}
