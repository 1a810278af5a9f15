import type { UseQueryResult } from '@tanstack/react-query';
import type { QueryHookOptions } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import type { MarketMeta } from '../market/MarketMeta';
import type { TradeDepthCache } from './tradeDepthCache';
import { tradeDepthQuery } from './tradeDepthQuery';
import { useAggregation } from './useAggregation';

/** A market's live order book at the price step that the user chose. */
export function useDepth<Selected = TradeDepthCache>(
  market: MarketMeta,
  options?: QueryHookOptions<TradeDepthCache, Selected>,
): UseQueryResult<Selected> {
  const { humanValue } = useAggregation(market);
  return useQueryRealtime(
    tradeDepthQuery({ aggregation: humanValue, market: market.tradeMarketName }),
    options,
  );
}
