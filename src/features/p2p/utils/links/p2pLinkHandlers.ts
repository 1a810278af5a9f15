/*
 * Turns paths under /p2p-express into in-app routes: web links directly, external links after
 * conversion to a URL and with their prefix put back. Both handlers give undefined for a path that
 * belongs elsewhere.
 */
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import { linkingSegment } from '#/shared/navigation/links/linkingPath';
import { linkingPathToUrl } from '#/shared/navigation/links/linkingToUrl';

export const linkingP2pHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  if (!pathname.startsWith('/p2p-express')) return undefined;
  const id = searchParams.get('transactionId') ?? searchParams.get('confirmId');
  // Encoding keeps the id within one segment: `a/b` gives `history/deposit/a%2Fb`.
  if (id) return `history/deposit/${encodeURIComponent(id)}`;
  const entry = linkingSegment(pathname, 2);
  return entry ? `p2p/${entry}` : 'p2p';
};

export const linkingExternalP2pHandler: LinkingExternalHandler = (path, _link, prefix) => {
  const url = linkingPathToUrl(path);
  const route = linkingP2pHandler(url.pathname, url);
  return route && prefix + route;
};
