import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { MARKET_POLL_INTERVAL, marketDynamicFetch } from './marketDynamicFetch';

/** The live figures of some markets; callers sort the names, so that equal sets share an entry. */
export function marketDynamicMatchListQuery({ markets }: { markets: string[] }) {
  return queryConfigMake({
    queryKey: queryKeyMake(marketDynamicMatchListQuery, { markets }),
    queryFn: (context) => marketDynamicFetch(context, { match: markets.join(',') }),
    enabled: true,
    refetchInterval: MARKET_POLL_INTERVAL,
    staleTime: 0,
  });
}
