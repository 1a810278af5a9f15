import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Account: undefined;
    AccountAppLock: undefined;
    AccountAppearance: undefined;
    AccountDeleted: undefined;
    ChangePassword: undefined;
    Info: undefined;
  }
}

export const accountGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'Account',
      getComponent: () => import('./screens/AccountScreen').then((m) => m.AccountScreen),
    })}
    {stackScreen({
      name: 'AccountAppLock',
      getComponent: () => import('./screens/AppLockScreen').then((m) => m.AppLockScreen),
    })}
    {stackScreen({
      name: 'AccountAppearance',
      getComponent: () => import('./screens/AppearanceScreen').then((m) => m.AppearanceScreen),
    })}
  </StackGroup>
);
