/*
 * Registers two balance screens, each imported on demand, and merges their params into the shared
 * route types, so that navigation to them is type-checked.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import type { TransferParams } from './core/transferForm';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BalanceDetails: { ticker: string; type?: string };
    Transfer: TransferParams | undefined;
  }
  // Balance is a tab, so it gets only its params here; the group below doesn't register it.
  interface TabRoutes {
    Balance: { type?: string } | undefined;
  }
}

export const balanceGroup: NavigationGroup = () => (
  <>
    {routeScreen(
      'BalanceDetails',
      () => import('./screens/BalanceDetailsScreen'),
      NO_HEADER_BEFORE_GLASS,
    )}
    {routeScreen('Transfer', () => import('./screens/TransferScreen'))}
  </>
);
