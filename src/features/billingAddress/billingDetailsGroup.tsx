import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BillingAddressDetails: undefined;
    BillingAddressUpdate: undefined;
    BillingAddressUpdateSuccess: { type: 'create' | 'update' };
  }
}

export const billingDetailsGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'BillingAddressDetails',
      getComponent: () =>
        import('./screens/BillingAddressDetailsScreen').then((m) => m.BillingAddressDetailsScreen),
    })}
    {stackScreen({
      name: 'BillingAddressUpdate',
      getComponent: () =>
        import('./screens/BillingAddressUpdateScreen').then((m) => m.BillingAddressUpdateScreen),
    })}
    {stackScreen({
      name: 'BillingAddressUpdateSuccess',
      getComponent: () =>
        import('./screens/BillingAddressUpdateSuccessScreen').then(
          (m) => m.BillingAddressUpdateSuccessScreen,
        ),
    })}
  </StackGroup>
);
