/*
 * Registers the search and favourites screens, each through a dynamic import, and adds the
 * parameters of the market routes to the shared navigation types.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merged into the shared interfaces: `undefined` marks a screen without parameters, while the tab
 * may be opened with or without them.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    SearchMarkets: undefined;
    FavoriteMarkets: undefined;
  }
  interface TabRoutes {
    Markets: { subType?: string; type?: string } | undefined;
  }
}

export const marketsGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('SearchMarkets', () => import('./screens/SearchMarketsScreen'))}
    {routeScreen('FavoriteMarkets', () => import('./screens/FavoriteMarketsScreen'), {
      headerTitle: t('favorites.edit.title'),
    })}
  </>
);
