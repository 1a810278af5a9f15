import type { UseQueryResult } from '@tanstack/react-query';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { QueryHookOptions } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import type { TradeDepthCache } from './tradeDepthCache';
import { type TradeDepthQueryParams, tradeDepthQuery } from './tradeDepthQuery';
import { useAggregation } from './useAggregation';

/** A market's live order book at the price step that the user chose. */
export function useDepth<Selected = TradeDepthCache>(
  market: MarketMeta,
  options?: QueryHookOptions<TradeDepthCache, Selected>,
): UseQueryResult<Selected> {
  const { humanValue } = useAggregation(market);
  const { tradeMarketName } = market;
  return useQueryRealtime<TradeDepthCache, Selected>(
    tradeDepthQuery({ aggregation: humanValue, market: tradeMarketName }),
    {
      // The book stays in sight while it comes at another step, but never that of another market.
      placeholderData: (book, query) => {
        const params = query?.queryKey[1] as TradeDepthQueryParams | undefined;
        return params?.market === tradeMarketName ? book : undefined;
      },
      ...options,
    },
  );
}
