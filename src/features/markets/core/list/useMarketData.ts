import { useQuery } from '#/shared/api/core/query/useQuery';
import { marketDynamicFreshQuery } from '../market/api/marketDynamicFreshQuery';
import { marketDynamicListQuery } from '../market/api/marketDynamicListQuery';
import { marketListQuery } from '../market/api/marketListQuery';

/**
 * All markets, and their figures to sort them by. The figures are asked for when the screen or the
 * app comes to the front and when the user pulls the list down, not all the time: rows that change
 * places under the finger would be pressed by mistake.
 */
export function useMarketData() {
  const markets = useQuery(marketListQuery());
  const figures = useQuery(marketDynamicListQuery(), { refetchInterval: false });
  return {
    cache: markets.data,
    figures: figures.data,
    isFailed: [markets, figures].some(({ data, isError }) => isError && !data),
    retry: () => Promise.all([markets.refetch(), figures.refetch()]),
  };
}

/** The figures that rows show. */
export function useMarketFiguresFresh() {
  return useQuery(marketDynamicFreshQuery()).data;
}
