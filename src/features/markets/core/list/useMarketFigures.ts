import { marketDynamicFreshQuery } from '#/features/trade/core/market/api/marketDynamicFreshQuery';
import { marketDynamicListQuery } from '#/features/trade/core/market/api/marketDynamicListQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';

/**
 * The figures that lists are sorted by. They are asked for when the screen or the app comes to the
 * front and when the user pulls the list down, not all the time: rows that change places under the
 * finger would be pressed by mistake.
 */
export function useMarketSortFigures() {
  return useQuery(marketDynamicListQuery(), { refetchInterval: false });
}

/** The figures that rows show. */
export function useMarketFiguresFresh() {
  return useQuery(marketDynamicFreshQuery()).data;
}
