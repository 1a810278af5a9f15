/*
 * Registers the three grid screens with the stack navigator, each behind a dynamic import, and
 * adds their parameters to the shared route map so that the compiler checks them.
 */
import type { TradeRouteChange } from '#/features/trade/core/route/TradeRoute';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import type { GridListEntry, GridPreviewOrder } from './core/gridModel';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * Undefined is allowed, so the grid opens without parameters too; GridScreen then completes
     * the route from the last trade.
     */
    Grid: TradeRouteChange | undefined;
    GridPreview: { market: string; orders: GridPreviewOrder[]; upperPrice: string };
    GridDetails: GridListEntry;
  }
}

export const gridGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('Grid', () => import('./screens/GridScreen'), { headerTitle: t('grid.title') })}
    {routeScreen('GridPreview', () => import('./screens/GridPreviewScreen'))}
    {routeScreen('GridDetails', () => import('./screens/GridDetailsScreen'), {
      headerTitle: t('gridDetails.title'),
    })}
  </>
);
