/*
 * Sends web paths that begin with '/settings/billing-address' to the app's details path.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const linkingBillingAddressHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/settings/billing-address') ? 'settings/billing-address' : undefined;
