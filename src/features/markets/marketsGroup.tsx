import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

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
    {stackScreen({
      name: 'SearchMarkets',
      getComponent: () =>
        import('./screens/SearchMarketsScreen').then((module) => module.SearchMarketsScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'FavoriteMarkets',
      getComponent: () =>
        import('./screens/FavoriteMarketsScreen').then((module) => module.FavoriteMarketsScreen),
      options: { headerTitle: t('favorites.edit.title') },
    })}
  </>
);
