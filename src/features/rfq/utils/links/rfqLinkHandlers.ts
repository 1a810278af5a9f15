/*
 * Translates web and external links into in-app paths: rfq/quote leads to rfq/payment and a bare
 * rfq to rfq/freeze. Other paths give undefined.
 */
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import { linkingPathIsIn } from '#/shared/navigation/links/linkingPath';

function rfqRoute(path: string): string | undefined {
  if (linkingPathIsIn(path, 'rfq/quote')) return 'rfq/payment';
  return path === 'rfq' || path === 'rfq/' ? 'rfq/freeze' : undefined;
}

/**
 * Drops the leading slash, so /rfq is compared as rfq.
 */
export const linkingRfqHandler: LinkingWebHandler = (pathname) => rfqRoute(pathname.slice(1));

export const linkingExternalRfqHandler: LinkingExternalHandler = (path, _link, prefix) => {
  const route = rfqRoute(path);
  return route && prefix + route;
};
