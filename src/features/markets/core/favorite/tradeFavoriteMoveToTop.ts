import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { tradeMarketListToFavoriteParams } from './tradeFavoriteList';
import { tradeFavoriteListChange } from './tradeFavoriteListChange';

/** Puts a favourite in front of the others. */
export async function tradeFavoriteMoveToTop(market: string): Promise<void> {
  try {
    await tradeFavoriteListChange((list) => {
      const names = list.map((favorite) => favorite.market);
      if (!names.includes(market)) return list;
      return tradeMarketListToFavoriteParams([market, ...names.filter((name) => name !== market)]);
    });
  } catch (error) {
    apiErrorShowToast(error);
  }
}
