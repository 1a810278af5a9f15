/*
 * Adds the three billing address screens to the shared route types and registers each with a
 * function that imports its module.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BillingAddressDetails: undefined;
    BillingAddressUpdate: undefined;
    /**
     * Required, because the success screen picks its wording by whether the address was new or
     * changed.
     */
    BillingAddressUpdateSuccess: { type: 'create' | 'update' };
  }
}

export const billingDetailsGroup: NavigationGroup = () => (
  <>
    {routeScreen('BillingAddressDetails', () => import('./screens/BillingAddressDetailsScreen'))}
    {routeScreen('BillingAddressUpdate', () => import('./screens/BillingAddressUpdateScreen'))}
    {routeScreen(
      'BillingAddressUpdateSuccess',
      () => import('./screens/BillingAddressUpdateSuccessScreen'),
    )}
  </>
);
