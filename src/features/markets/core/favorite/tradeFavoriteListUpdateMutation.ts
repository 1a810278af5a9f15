import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { type TradeFavorite, tradeFavoriteMerge } from './tradeFavoriteList';
import { tradeFavoriteListQuery } from './tradeFavoriteListQuery';

const URL = { path: '/v2/trade/favorites' };

/**
 * Replaces the whole list, on the screen at once. Run it through `tradeFavoriteListChange`, so that
 * two changes never overwrite each other.
 */
export function tradeFavoriteListUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeFavoriteListUpdateMutation),
    mutationFn: async (markets: TradeFavorite[]) => {
      const config = tradeFavoriteListQuery();
      const previous = queryGet(config);
      queryUpdate(config, markets);
      const shown = queryGet(config);
      try {
        // Another phone may have changed the list since.
        const asked = { method: 'GET', url: URL } as const;
        const current = (await httpExecute<TradeFavorite[] | null>(asked, { orNull: true })) ?? [];
        const merged = tradeFavoriteMerge(markets, { current, known: previous ?? current });
        await httpExecute({ method: 'POST', url: URL, body: { markets: merged } });
      } catch (error) {
        // Whoever signed in meanwhile has favourites of their own.
        if (previous && queryGet(config) === shown) queryUpdate(config, previous);
        throw error;
      }
    },
    changes: [tradeFavoriteListQuery],
  });
}
