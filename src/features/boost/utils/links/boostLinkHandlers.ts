/*
 * Translates web paths of the token into paths of the app, and answers undefined for a path that
 * isn't its own.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingPathIsIn } from '#/shared/navigation/links/linkingPath';

export const linkingTokenBoostHandler: LinkingWebHandler = (pathname) => {
  if (linkingPathIsIn(pathname, '/kxt/boost')) return 'kxt/dashboard';
  // An exact match, with or without the closing slash: '/kxt/other' gives undefined.
  return pathname === '/kxt' || pathname === '/kxt/' ? 'kxt' : undefined;
};
