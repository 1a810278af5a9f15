import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AccountSessions: undefined;
    AccountLoginHistory: undefined;
    AppAuthorization: undefined;
    AccountAuthProviders: undefined;
    AccountSignInSettings: undefined;
  }
}

/** Where the account is signed in, what else opens it, and for how long. */
export const accountSecurityGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'AccountSessions',
      getComponent: () =>
        import('./screens/AccountSessionsScreen').then((m) => m.AccountSessionsScreen),
    })}
    {stackScreen({
      name: 'AccountLoginHistory',
      getComponent: () =>
        import('./screens/AccountLoginHistoryScreen').then((m) => m.AccountLoginHistoryScreen),
    })}
    {stackScreen({
      name: 'AppAuthorization',
      getComponent: () =>
        import('./screens/AppAuthorizationScreen').then((m) => m.AppAuthorizationScreen),
    })}
    {stackScreen({
      name: 'AccountAuthProviders',
      getComponent: () =>
        import('./screens/AccountAuthProvidersScreen').then((m) => m.AccountAuthProvidersScreen),
    })}
    {stackScreen({
      name: 'AccountSignInSettings',
      getComponent: () =>
        import('./screens/AccountSignInSettingsScreen').then((m) => m.AccountSignInSettingsScreen),
    })}
  </StackGroup>
);
