/*
 * Looks a market up in the shared list first and asks for it singly only when the loaded list
 * lacks it.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { marketListQuery } from './api/marketListQuery';
import { marketMetaExtendedQuery } from './api/marketMetaExtendedQuery';
import type { MarketMeta } from './MarketMeta';
import { marketCacheGetMeta } from './marketCache';

/** One market of the shared list, or on its own if the list is older than the market. */
export function useMarketMeta(
  market: string | null | undefined,
): UseQueryResult<MarketMeta | undefined> {
  const listed = useQuery(marketListQuery(), {
    enabled: Boolean(market),
    select: (cache) => marketCacheGetMeta(cache, market),
  });
  // While the list loads or after it failed, nothing is known to be missing, so the list's own
  // loading or error state is what the caller gets.
  const isMissing = Boolean(market) && listed.isSuccess && !listed.data;
  const single = useQuery<MarketMeta>(
    isMissing ? marketMetaExtendedQuery({ graph: false, market: market! }) : queryConfigSkip(),
  );
  return isMissing ? single : listed;
}
