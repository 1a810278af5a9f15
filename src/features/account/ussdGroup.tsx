/*
 * Registers the screens of the USSD flow. Parameter types are merged into the shared `Routes`, and
 * the group returns a screen for each of those names, so the two must be changed together.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** With `infoMode` it only explains. */
    AccountLifeCellLanding: { infoMode?: boolean } | undefined;
    /**
     * Required: the screen can't be opened without a code.
     */
    AccountUssdConnectionCode: { code: string };
    AccountUssdMenu: undefined;
  }
}

/** Access to the account through a mobile operator's menu. */
export const ussdGroup: NavigationGroup = () => (
  <>
    {stackScreen({
      name: 'AccountLifeCellLanding',
      // Unwraps the named export, so that the promise gives a component.
      getComponent: () =>
        import('./screens/ussd/AccountLifecellLandingScreen').then(
          (m) => m.AccountLifecellLandingScreen,
        ),
    })}
    {routeScreen(
      'AccountUssdConnectionCode',
      () => import('./screens/ussd/AccountUssdConnectionCodeScreen'),
    )}
    {routeScreen('AccountUssdMenu', () => import('./screens/ussd/AccountUssdMenuScreen'))}
  </>
);
