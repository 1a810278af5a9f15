import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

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
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'SubAccountLanding',
      getComponent: () =>
        import('./screens/subAccount/SubAccountsLandingScreen').then(
          (m) => m.SubAccountsLandingScreen,
        ),
    })}
    {stackScreen({
      name: 'SubAccountCreate',
      getComponent: () =>
        import('./screens/subAccount/SubAccountCreateScreen').then((m) => m.SubAccountCreateScreen),
    })}
    {stackScreen({
      name: 'SubAccount',
      getComponent: () =>
        import('./screens/subAccount/SubAccountScreen').then((m) => m.SubAccountScreen),
      options: { headerTitle: t('screen.subacc.lending.title.subAccount') },
    })}
    {stackScreen({
      name: 'SubAccountTransfer',
      getComponent: () =>
        import('./screens/subAccount/SubAccountTransferScreen').then(
          (m) => m.SubAccountTransferScreen,
        ),
    })}
    {stackScreen({
      name: 'SubAccountSwitch',
      getComponent: () =>
        import('./screens/subAccount/SubAccountSwitchScreen').then((m) => m.SubAccountSwitchScreen),
    })}
    {stackScreen({
      name: 'SubAccountManage',
      getComponent: () =>
        import('./screens/subAccount/SubAccountManageScreen').then((m) => m.SubAccountManageScreen),
    })}
  </StackGroup>
);
