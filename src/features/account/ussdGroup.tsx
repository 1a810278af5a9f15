import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** With `infoMode` it only explains. */
    AccountLifeCellLanding: { infoMode?: boolean } | undefined;
    AccountUssdConnectionCode: { code: string };
    AccountUssdMenu: undefined;
  }
}

/** Access to the account through a mobile operator's menu. */
export const ussdGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'AccountLifeCellLanding',
      getComponent: () =>
        import('./screens/ussd/AccountLifecellLandingScreen').then(
          (m) => m.AccountLifecellLandingScreen,
        ),
    })}
    {stackScreen({
      name: 'AccountUssdConnectionCode',
      getComponent: () =>
        import('./screens/ussd/AccountUssdConnectionCodeScreen').then(
          (m) => m.AccountUssdConnectionCodeScreen,
        ),
    })}
    {stackScreen({
      name: 'AccountUssdMenu',
      getComponent: () =>
        import('./screens/ussd/AccountUssdMenuScreen').then((m) => m.AccountUssdMenuScreen),
    })}
  </StackGroup>
);
