import { useQuery } from '#/shared/api/core/query/useQuery';
import type { TradeCaptureFavoriteSource } from '../../utils/marketsCapture';
import { tradeCaptureFavoritePairUpdate } from '../../utils/marketsCapture';
import { tradeFavoriteAdd, tradeFavoriteRemove } from './tradeFavoriteList';
import { tradeFavoriteListSave } from './tradeFavoriteListChange';
import { tradeFavoriteListQuery } from './tradeFavoriteListQuery';

type Source = { source: TradeCaptureFavoriteSource };

/** Stars a market or takes its star away, unless the list turns out to say so already. */
async function tradeFavoriteSet(
  market: string,
  { isFavorite, source }: Source & { isFavorite: boolean },
): Promise<void> {
  await tradeFavoriteListSave((list) => {
    if (list.some((favorite) => favorite.market === market) === isFavorite) return list;
    tradeCaptureFavoritePairUpdate({
      action: isFavorite ? 'add' : 'remove',
      emptyState: list.length === 0,
      pair: [market],
      source,
    });
    return isFavorite ? tradeFavoriteAdd(list, [market]) : tradeFavoriteRemove(list, [market]);
  });
}

/** A market's star. Until the favourites are known it offers to add the market, and does no more than that. */
export function useUpdateFavorite(market: string, { source }: Source) {
  const { data: favorites } = useQuery(tradeFavoriteListQuery());
  const isFavorite = favorites?.some((favorite) => favorite.market === market) ?? false;
  return {
    handleFavoritePress: () => tradeFavoriteSet(market, { isFavorite: !isFavorite, source }),
    isFavorite,
  };
}
