import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { DURATION_INFINITY } from '#/shared/time/duration';
import {
  type MarketDynamic,
  type MarketDynamicFresh,
  marketDynamicFreshAdd,
  marketDynamicFreshMake,
} from '../marketDynamic';

function marketDynamicFreshGet(): MarketDynamicFresh {
  return queryGet(marketDynamicFreshQuery()) ?? marketDynamicFreshMake({});
}

/** The freshest figures that any of the fetches brought. Observed only; the fetches write it. */
export function marketDynamicFreshQuery() {
  return queryConfigMake<MarketDynamicFresh>({
    queryKey: queryKeyMake(marketDynamicFreshQuery),
    queryFn: marketDynamicFreshGet,
    enabled: false,
    gcTime: DURATION_INFINITY,
    staleTime: DURATION_INFINITY,
    // Its map is one object for ever: there is nothing to compare.
    structuralSharing: false,
  });
}

export function marketDynamicFreshUpdate(records: MarketDynamic[]): void {
  const config = marketDynamicFreshQuery();
  const fresh = marketDynamicFreshAdd(marketDynamicFreshGet(), records);
  if (fresh !== queryGet(config)) queryUpdate(config, fresh);
}
