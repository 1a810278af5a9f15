/*
 * Registers the stack screens that belong to the home feature, each loaded through its own import
 * function and titled in the user's language.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges these names into the app's route types; `undefined` means that a route takes no
 * parameters. `Home` is typed as a tab and so isn't among the screens below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Products: undefined;
    HomeCharts: undefined;
    HomeChartsSearch: undefined;
  }
  interface TabRoutes {
    Home: undefined;
  }
}

export const homeGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('Products', () => import('./screens/ProductsScreen'), {
      headerTitle: t('products.title'),
    })}
    {routeScreen('HomeCharts', () => import('./screens/homeChartsScreens'), {
      headerTitle: t('homeCharts.title'),
    })}
    {routeScreen('HomeChartsSearch', () => import('./screens/homeChartsScreens'), {
      headerTitle: t('homeCharts.search.title'),
    })}
  </>
);
