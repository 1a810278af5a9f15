/*
 * Queries the figures of a single market and hands them to the caller's `select`.
 */
import { marketDynamicMatchListQuery } from '#/features/markets/core/market/api/marketDynamicMatchListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  type MarketDynamic,
  marketDynamicCacheGet,
} from '#/features/markets/core/market/marketDynamic';
import { useQuery } from '#/shared/api/core/query/useQuery';

/** The day's figures of one market, or one thing made of them. */
export function useMarketFigures<Selected = MarketDynamic>(
  { market }: Pick<MarketMeta, 'market'>,
  select: (figures: MarketDynamic) => Selected,
): Selected | undefined {
  const { data } = useQuery(marketDynamicMatchListQuery({ markets: [market] }), {
    // The answer is a map even for one market, so its entry is looked up first. When there is
    // none, the caller's `select` isn't run and the result is undefined.
    select: (map) => {
      const figures = marketDynamicCacheGet(map, market);
      return figures && select(figures);
    },
  });
  return data;
}
