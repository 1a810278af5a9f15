/*
 * Maps the root path to `home`, other paths to undefined.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const linkingHomeHandler: LinkingWebHandler = (pathname) =>
  pathname === '/' ? 'home' : undefined;
