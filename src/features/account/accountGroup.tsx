import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Account: undefined;
    AccountAppLock: undefined;
    AccountAppearance: { withTour?: boolean } | undefined;
    AccountCashBalance: undefined;
    AccountDeleted: undefined;
    AccountLanguage: undefined;
    AccountNickname: undefined;
    AccountPlatformLink: undefined;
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
    {stackScreen({
      name: 'AccountCashBalance',
      getComponent: () =>
        import('./screens/settings/AccountCashBalanceScreen').then(
          (m) => m.AccountCashBalanceScreen,
        ),
    })}
    {stackScreen({
      name: 'AccountDeleted',
      getComponent: () =>
        import('./screens/settings/AccountDeletedScreen').then((m) => m.AccountDeletedScreen),
      options: { headerShown: false },
    })}
    {stackScreen({
      name: 'AccountLanguage',
      getComponent: () =>
        import('./screens/settings/AccountLanguageScreen').then((m) => m.AccountLanguageScreen),
    })}
    {stackScreen({
      name: 'AccountNickname',
      getComponent: () =>
        import('./screens/settings/AccountNicknameScreen').then((m) => m.AccountNicknameScreen),
    })}
    {stackScreen({
      name: 'AccountPlatformLink',
      getComponent: () =>
        import('./screens/settings/AccountPlatformLinkScreen').then(
          (m) => m.AccountPlatformLinkScreen,
        ),
    })}
    {stackScreen({
      name: 'ChangePassword',
      getComponent: () =>
        import('./screens/settings/ChangePasswordScreen').then((m) => m.ChangePasswordScreen),
    })}
    {stackScreen({
      name: 'Info',
      getComponent: () => import('./screens/settings/InfoScreen').then((m) => m.InfoScreen),
    })}
  </StackGroup>
);
