import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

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
