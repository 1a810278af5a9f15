/*
 * Maps paths that begin with `/settings/ussd` to `settings/ussd`, dropping the rest.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const linkingUssdHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/settings/ussd') ? 'settings/ussd' : undefined;
