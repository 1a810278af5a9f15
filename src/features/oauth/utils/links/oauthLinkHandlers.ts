/*
 * Turns web addresses of the consent pages into the app's own paths, renaming query parameters to
 * those the routes expect.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingParamRename, linkingPathIsIn } from '#/shared/navigation/links/linkingPath';

/** Where another service asks for access to the account. */
export function linkingScopesRoute(url: URL): string {
  linkingParamRename(url, 'client_id', 'clientId');
  return `auth/scopes?${url.searchParams}`;
}

export const linkingAuthScopesHandler: LinkingWebHandler = (pathname, url) =>
  pathname.startsWith('/auth/scopes') ? linkingScopesRoute(url) : undefined;

export const linkingAuthApiKeyHandler: LinkingWebHandler = (pathname, url) => {
  // Undefined says that the address isn't one for this handler.
  if (!linkingPathIsIn(pathname, '/auth/api-key')) return undefined;
  linkingParamRename(url, 'partner_link', 'partnerLink');
  // The leading slash goes and the rest stays: `/auth/api-key/x?partner_link=a` becomes
  // `auth/api-key/x?partnerLink=a`.
  return `${pathname.slice(1)}?${url.searchParams}`;
};
