/*
 * Registers the four second factor screens and adds their names to the app's `Routes` type. Each
 * screen's module is imported through a callback.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  // Merges into the shared interface; `undefined` means that a route takes no parameters.
  interface Routes {
    PasskeyLanding: undefined;
    Passkeys: undefined;
    Account2FA: undefined;
    AccountTotp: undefined;
  }
}

export const twoFaGroup: NavigationGroup = () => (
  <>
    {routeScreen('PasskeyLanding', () => import('./screens/PasskeyLandingScreen'))}
    {routeScreen('Passkeys', () => import('./screens/PasskeysScreen'))}
    {stackScreen({
      name: 'Account2FA',
      // `stackScreen` is given the component itself, so the named export is picked from the
      // module.
      getComponent: () => import('./screens/TwoFaScreen').then((m) => m.TwoFaScreen),
    })}
    {stackScreen({
      name: 'AccountTotp',
      getComponent: () => import('./screens/TotpScreen').then((m) => m.TotpScreen),
    })}
  </>
);
