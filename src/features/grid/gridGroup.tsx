import type { TradeRouteChange } from '#/features/trade/core/route/TradeRoute';
import { t } from '#/shared/localization/t';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { GridListEntry, GridPreviewOrder } from './core/gridModel';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Grid: TradeRouteChange | undefined;
    GridPreview: { market: string; orders: GridPreviewOrder[]; upperPrice: string };
    GridDetails: GridListEntry;
  }
}

export const gridGroup: NavigationGroup = () => (
  <>
    {stackScreen({
      name: 'Grid',
      getComponent: () => import('./screens/GridScreen').then((module) => module.GridScreen),
      options: () => ({ headerTitle: t('grid.title') }),
    })}
    {stackScreen({
      name: 'GridPreview',
      getComponent: () =>
        import('./screens/GridPreviewScreen').then((module) => module.GridPreviewScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'GridDetails',
      getComponent: () =>
        import('./screens/GridDetailsScreen').then((module) => module.GridDetailsScreen),
      options: () => ({ headerTitle: t('gridDetails.title') }),
    })}
  </>
);
