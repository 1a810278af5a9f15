/*
 * Ties the `Account2FA` screen to the path `settings/2fa`.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const twoFaLinks = linkPathsMake({
  Account2FA: 'settings/2fa',
});
