import type { TradeCaptureFavoriteSource } from '../../utils/marketsCapture';
import { tradeCaptureFavoritePairUpdate } from '../../utils/marketsCapture';
import { tradeFavoriteAdd, tradeFavoriteRemove } from './tradeFavoriteList';
import { tradeFavoriteListSave } from './tradeFavoriteListChange';

type Source = { source: TradeCaptureFavoriteSource };

/** Stars a market, or takes its star away. */
async function tradeFavoriteToggle(market: string, { source }: Source): Promise<void> {
  await tradeFavoriteListSave((list) => {
    const isFavorite = list.some((favorite) => favorite.market === market);
    tradeCaptureFavoritePairUpdate({
      action: isFavorite ? 'remove' : 'add',
      emptyState: list.length === 0,
      pair: [market],
      source,
    });
    return isFavorite ? tradeFavoriteRemove(list, [market]) : tradeFavoriteAdd(list, [market]);
  });
}

export function useUpdateFavorite({ source }: Source) {
  return {
    handleFavoritePress: ({ market }: { market: string }) =>
      tradeFavoriteToggle(market, { source }),
  };
}
