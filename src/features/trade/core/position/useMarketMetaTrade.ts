import { useQuery } from '#/shared/api/core/query/useQuery';
import { marketListQuery } from '../market/api/marketListQuery';
import { marketCacheGetMetaTrade } from '../market/marketCache';

/** The record of a market by its name on the trade socket. */
export function useMarketMetaTrade(marketName: string | null | undefined) {
  return useQuery(marketListQuery(), {
    enabled: Boolean(marketName),
    select: (markets) => marketCacheGetMetaTrade(markets, marketName),
  });
}
