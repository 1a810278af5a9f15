import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

const PATH = '/e2e/session';

/** A browser's tests open the app at an address. */
export const linkingE2eSessionHandler: LinkingWebHandler = (pathname, { search }) =>
  buildIsDevelopment() && pathname === PATH ? PATH.slice(1) + search : undefined;
