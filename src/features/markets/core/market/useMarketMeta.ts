/*
 * Finds the record of one market, first in the shared list and, once that list has loaded without
 * it, by a query of its own. Both hooks run on every render, the second with a skipping config
 * while it isn't needed, and the caller gets the result of whichever query applies.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { marketInfoFetch, marketInfoQuery } from './api/marketInfoQuery';
import { marketListQuery } from './api/marketListQuery';
import type { MarketMeta } from './MarketMeta';
import { marketCacheGetMeta } from './marketCache';

/** The record of `marketInfoQuery` fetched once, with the market's price graph if asked for. */
function marketMetaExtendedQuery({ graph, market }: { graph: boolean; market: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(marketMetaExtendedQuery, { graph, market }),
    // Only the variant with a graph fetches by itself; the other takes its record through
    // marketInfoQuery, within the same API scope.
    queryFn: (context) =>
      graph
        ? marketInfoFetch(context, market, 1)
        : queryDependsOn(marketInfoQuery({ market }), { scope: apiScopeFromQuery(context) }),
    enabled: market !== '',
  });
}

/** One market of the shared list, or on its own if the list is older than the market. */
export function useMarketMeta(
  market: string | null | undefined,
): UseQueryResult<MarketMeta | undefined> {
  const listed = useQuery(marketListQuery(), {
    enabled: Boolean(market),
    // Narrows the list to this market, so `listed.data` is the record itself, or undefined if the
    // list lacks it.
    select: (cache) => marketCacheGetMeta(cache, market),
  });
  // While the list is loading or has failed, nothing shows that the market is missing from it; the
  // list's own state is returned then.
  const isMissing = Boolean(market) && listed.isSuccess && !listed.data;
  const single = useQuery<MarketMeta>(
    isMissing ? marketMetaExtendedQuery({ graph: false, market: market! }) : queryConfigSkip(),
  );
  return isMissing ? single : listed;
}
