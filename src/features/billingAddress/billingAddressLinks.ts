/*
 * Gives the billing address details screen its link path.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const billingAddressLinks = linkPathsMake({
  BillingAddressDetails: 'settings/billing-address',
});
