/*
 * Moves one favourite to the front by rebuilding the list from its names.
 */
import { tradeMarketListToFavoriteParams } from './tradeFavoriteList';
import { tradeFavoriteListSave } from './tradeFavoriteListChange';

/** Puts a favourite in front of the others. */
export async function tradeFavoriteMoveToTop(market: string): Promise<void> {
  await tradeFavoriteListSave((list) => {
    const names = list.map((favorite) => favorite.market);
    // A market without a star isn't given one here.
    if (!names.includes(market)) return list;
    return tradeMarketListToFavoriteParams([market, ...names.filter((name) => name !== market)]);
  });
}
