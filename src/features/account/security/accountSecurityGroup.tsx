/*
 * Registers five account security screens as one navigation group. Each screen comes through a
 * dynamic import, so its module is loaded on demand and not together with this group.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges these names into the shared Routes interface, which makes them known to typed navigation.
 * The value undefined means that a route takes no parameters.
 */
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
  <>
    {routeScreen('AccountSessions', () => import('./screens/AccountSessionsScreen'))}
    {routeScreen('AccountLoginHistory', () => import('./screens/AccountLoginHistoryScreen'))}
    {routeScreen('AppAuthorization', () => import('./screens/AppAuthorizationScreen'))}
    {routeScreen('AccountAuthProviders', () => import('./screens/AccountAuthProvidersScreen'))}
    {routeScreen('AccountSignInSettings', () => import('./screens/AccountSignInSettingsScreen'))}
  </>
);
