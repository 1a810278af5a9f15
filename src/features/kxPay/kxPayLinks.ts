/*
 * Ties kx-pay paths to the KXPay route.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const kxPayLinks = linkPathsMake({ KXPay: 'kx-pay/:id' });

/**
 * '/kx-pay/42/' gives 'kx-pay/42'; a deeper path gives undefined.
 */
export const linkingKxPayHandler: LinkingWebHandler = (pathname) =>
  /^\/(kx-pay\/[^/]+)\/?$/.exec(pathname)?.[1];
