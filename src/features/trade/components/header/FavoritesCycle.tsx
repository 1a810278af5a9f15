import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { tradeFavoriteListQuery } from '#/features/markets/core/favorite/tradeFavoriteListQuery';
import { queryIsAwaited } from '#/shared/api/core/query/queryIsAwaited';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useStore } from '#/shared/designSystem';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';
import type { FavoritesStripProps } from './FavoritesStrip';

const StripPlace = () => <View style={{ height: 36 }} />;
const FavoritesStrip = lazyPart(
  () => import('./FavoritesStrip').then((m) => m.FavoritesStrip),
  StripPlace,
);

const hadFavorites = () => tradeStore.getState().hasFavorites;

/** At the first time nobody knows whether there will be a strip: all below it waits for that. */
export function useFavoritesCycleIsAwaited(): boolean {
  const isUnknown = useStore(
    tradeStore,
    (state) => state.isFavoritesCycleVisible && state.hasFavorites === undefined,
  );
  return queryIsAwaited(useQuery(tradeFavoriteListQuery())) && isUnknown;
}

/** Jumps between the favourite markets. Nothing for those who have none or closed it. */
export function FavoritesCycle(props: FavoritesStripProps) {
  const isLoggedIn = useIsLoggedIn();
  const isVisible = useStore(tradeStore, (state) => state.isFavoritesCycleVisible);
  const [hadSome, setHadSome] = useState(hadFavorites);
  const { data: favorites } = useQuery(tradeFavoriteListQuery());
  const hasSome = favorites && favorites.length > 0;
  useEffect(() => {
    if (hasSome !== undefined) tradeStoreActions().setHasFavorites(hasSome);
  }, [hasSome]);
  useFocusEffect(useCallback(() => () => setHadSome(hadFavorites), []));

  if (!isVisible || !isLoggedIn) return null;
  if (hasSome) return <FavoritesStrip {...props} />;
  // What lies below doesn't move when the favourites come, nor, in sight, when there are none.
  return hadSome ? <StripPlace /> : null;
}
