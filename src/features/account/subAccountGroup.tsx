/*
 * Registers the sub-account screens with the app's navigation. The `Routes` declaration gives each
 * route its parameters for the type checker, and the group returns the screens under the same
 * names, so a route has to be added to both. Screen code is brought in by dynamic imports.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges into the shared interface; `undefined` marks a route without parameters.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    SubAccountLanding: undefined;
    SubAccountCreate: undefined;
    SubAccount: { id: string };
    /** `account` is the sub-account's `userId`. */
    SubAccountTransfer: { account: string };
    SubAccountSwitch: undefined;
    SubAccountManage: undefined;
  }
}

export const subAccountGroup: NavigationGroup = ({ t }) => (
  <>
    {stackScreen({
      name: 'SubAccountLanding',
      // Resolves to the component itself, picked from the module's named exports.
      getComponent: () =>
        import('./screens/subAccount/SubAccountsLandingScreen').then(
          (m) => m.SubAccountsLandingScreen,
        ),
    })}
    {routeScreen('SubAccountCreate', () => import('./screens/subAccount/SubAccountCreateScreen'))}
    {routeScreen('SubAccount', () => import('./screens/subAccount/SubAccountScreen'), {
      headerTitle: t('screen.subacc.lending.title.subAccount'),
    })}
    {routeScreen(
      'SubAccountTransfer',
      () => import('./screens/subAccount/SubAccountTransferScreen'),
    )}
    {routeScreen('SubAccountSwitch', () => import('./screens/subAccount/SubAccountSwitchScreen'))}
    {routeScreen('SubAccountManage', () => import('./screens/subAccount/SubAccountManageScreen'))}
  </>
);
