import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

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
    {stackScreen({
      name: 'Products',
      getComponent: () => import('./screens/ProductsScreen').then((m) => m.ProductsScreen),
      options: { headerTitle: t('products.title') },
    })}
    {stackScreen({
      name: 'HomeCharts',
      getComponent: () => import('./screens/homeChartsScreens').then((m) => m.HomeChartsScreen),
      options: { headerTitle: t('homeCharts.title') },
    })}
    {stackScreen({
      name: 'HomeChartsSearch',
      getComponent: () =>
        import('./screens/homeChartsScreens').then((m) => m.HomeChartsSearchScreen),
      options: { headerTitle: t('homeCharts.search.title') },
    })}
  </>
);
