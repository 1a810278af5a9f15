/*
 * Claims web paths that begin with `/aml-service` for `aml`; others give undefined.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const linkingAmlHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/aml-service') ? 'aml' : undefined;
