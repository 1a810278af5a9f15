import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const billingAddressLinks: LinkPaths = {
  BillingAddressDetails: 'settings/billing-address',
};
