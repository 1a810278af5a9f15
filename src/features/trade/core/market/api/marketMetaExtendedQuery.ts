/*
 * Loads one market's record either by a fetch of its own, when the graph is wanted, or through the
 * `marketInfoQuery` entry that others can share.
 */
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { marketInfoFetch, marketInfoQuery } from './marketInfoQuery';

/** The record of `marketInfoQuery` fetched once, with the market's price graph if asked for. */
export function marketMetaExtendedQuery({ graph, market }: { graph: boolean; market: string }) {
  // The key holds `graph`, so records with and without it are cached apart.
  return queryConfigMake({
    queryKey: queryKeyMake(marketMetaExtendedQuery, { graph, market }),
    queryFn: (context) =>
      graph
        ? marketInfoFetch(context, market, 1)
        : queryDependsOn(marketInfoQuery({ market }), { scope: apiScopeFromQuery(context) }),
    enabled: market !== '',
  });
}
