/*
 * Turns web and external auto-invest links into the app's own paths, taking auto-buy as another
 * name for the same place.
 */
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import { linkingPathIsIn, linkingSegment } from '#/shared/navigation/links/linkingPath';

export const linkingAutoInvestHandler: LinkingWebHandler = (pathname) => {
  if (!linkingPathIsIn(pathname, '/auto-invest') && !linkingPathIsIn(pathname, '/auto-buy')) {
    return undefined;
  }
  const page = linkingSegment(pathname, 2);
  // The bare path opens the dashboard; an unknown page gives undefined.
  if (page === undefined) return 'auto-invest/dashboard';
  return page === 'overview' ? 'auto-invest/overview' : undefined;
};

/** The product was called auto-buy once. */
export const linkingExternalAutoInvestHandler: LinkingExternalHandler = (path, _link, prefix) => {
  const name = ['auto-invest', 'auto-buy'].find((it) => linkingPathIsIn(path, it));
  return name && `${prefix}auto-invest${path.slice(name.length)}`;
};
