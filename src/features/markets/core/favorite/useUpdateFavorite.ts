import { tradeCaptureFavoritePairUpdate } from '#/features/trade/utils/analytics/tradeCapture';
import type { TradeCaptureFavoriteSource } from '#/features/trade/utils/analytics/tradeCaptureSources';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { tradeFavoriteAdd, tradeFavoriteRemove } from './tradeFavoriteList';
import { tradeFavoriteListChange } from './tradeFavoriteListChange';

type Source = { source: TradeCaptureFavoriteSource };

/** Stars a market, or takes its star away. */
async function tradeFavoriteToggle(market: string, { source }: Source): Promise<void> {
  try {
    await tradeFavoriteListChange((list) => {
      const isFavorite = list.some((favorite) => favorite.market === market);
      tradeCaptureFavoritePairUpdate({
        action: isFavorite ? 'remove' : 'add',
        emptyState: list.length === 0,
        pair: [market],
        source,
      });
      return isFavorite ? tradeFavoriteRemove(list, [market]) : tradeFavoriteAdd(list, [market]);
    });
  } catch (error) {
    apiErrorShowToast(error);
  }
}

export function useUpdateFavorite({ source }: Source) {
  return {
    handleFavoritePress: ({ market }: { market: string }) =>
      tradeFavoriteToggle(market, { source }),
  };
}
