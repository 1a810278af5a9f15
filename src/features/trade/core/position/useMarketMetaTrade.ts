import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { marketCacheGetMetaTrade } from '#/features/markets/core/market/marketCache';
import { useQuery } from '#/shared/api/core/query/useQuery';

/** The record of a market by its name on the trade socket. */
export function useMarketMetaTrade(marketName: string | null | undefined) {
  return useQuery(marketListQuery(), {
    enabled: Boolean(marketName),
    select: (markets) => marketCacheGetMetaTrade(markets, marketName),
  });
}
