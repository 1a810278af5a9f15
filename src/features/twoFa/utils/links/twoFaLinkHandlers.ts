/*
 * Maps web paths that begin with `/settings/2fa`, deeper ones included, to `settings/2fa`, and
 * answers undefined for others.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const linking2faHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/settings/2fa') ? 'settings/2fa' : undefined;
