import { View } from 'react-native';
import { tradeFavoriteListQuery } from '#/features/markets/core/favorite/tradeFavoriteListQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useStore } from '#/shared/designSystem';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { tradeStore } from '../../core/store/tradeStore';
import type { FavoritesStripProps } from './FavoritesStrip';

const FavoritesStrip = lazyPart(
  () => import('./FavoritesStrip').then((m) => m.FavoritesStrip),
  () => <View style={{ height: 36 }} />,
);

/** Jumps between the favourite markets. Nothing for those who have none or closed it. */
export function FavoritesCycle(props: FavoritesStripProps) {
  const isVisible = useStore(tradeStore, (state) => state.isFavoritesCycleVisible);
  const { data: favorites } = useQuery(tradeFavoriteListQuery());
  return isVisible && favorites?.length ? <FavoritesStrip {...props} /> : null;
}
