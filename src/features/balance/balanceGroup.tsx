import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import type { TransferParams } from './core/transferForm';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BalanceDetails: { ticker: string; type?: string };
    Transfer: TransferParams | undefined;
  }
  interface TabRoutes {
    Balance: { type?: string } | undefined;
  }
}

export const balanceGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'BalanceDetails',
      getComponent: () =>
        import('./screens/BalanceDetailsScreen').then((m) => m.BalanceDetailsScreen),
      options: NO_HEADER_BEFORE_GLASS,
    })}
    {stackScreen({
      name: 'Transfer',
      getComponent: () => import('./screens/TransferScreen').then((m) => m.TransferScreen),
    })}
  </StackGroup>
);
