/*
 * Registers the settings screens of the account with the app's navigation. The module declaration
 * adds each route name and its parameters to the shared Routes type, and the group renders one
 * screen entry per name. Screens are given as import functions, so a screen's module isn't
 * imported when this one is evaluated.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges into the shared interface and exists for types alone, so a new route needs an entry here
 * and a screen in the group below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Account: undefined;
    AccountAppLock: undefined;
    /**
     * The undefined alternative allows opening it with no parameters, as the preferences section
     * does.
     */
    AccountAppearance: { withTour?: boolean } | undefined;
    AccountCashBalance: undefined;
    /** `isUnsure`: the session has ended, and the exchange hasn't said that the account is deleted. */
    AccountDeleted: { isUnsure: boolean } | undefined;
    AccountLanguage: undefined;
    AccountNickname: undefined;
    AccountPlatformLink: undefined;
    ChangePassword: undefined;
    Info: undefined;
  }
}

export const accountGroup: NavigationGroup = () => (
  <>
    {routeScreen('Account', () => import('./screens/AccountScreen'))}
    {stackScreen({
      name: 'AccountAppLock',
      // The screen is a named export, so it is picked out of the loaded module; the routeScreen
      // loaders pass on the whole module.
      getComponent: () => import('./screens/AppLockScreen').then((m) => m.AppLockScreen),
    })}
    {stackScreen({
      name: 'AccountAppearance',
      getComponent: () => import('./screens/AppearanceScreen').then((m) => m.AppearanceScreen),
    })}
    {routeScreen('AccountCashBalance', () => import('./screens/settings/AccountCashBalanceScreen'))}
    {routeScreen('AccountDeleted', () => import('./screens/settings/AccountDeletedScreen'), {
      headerShown: false,
    })}
    {routeScreen('AccountLanguage', () => import('./screens/settings/AccountLanguageScreen'))}
    {routeScreen('AccountNickname', () => import('./screens/settings/AccountNicknameScreen'))}
    {routeScreen(
      'AccountPlatformLink',
      () => import('./screens/settings/AccountPlatformLinkScreen'),
    )}
    {routeScreen('ChangePassword', () => import('./screens/settings/ChangePasswordScreen'))}
    {routeScreen('Info', () => import('./screens/settings/InfoScreen'))}
  </>
);
