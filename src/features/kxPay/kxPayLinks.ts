import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const kxPayLinks: LinkPaths = { KXPay: 'kx-pay/:id' };

export const linkingKxPayHandler: LinkingWebHandler = (pathname) =>
  /^\/(kx-pay\/[^/]+)\/?$/.exec(pathname)?.[1];
