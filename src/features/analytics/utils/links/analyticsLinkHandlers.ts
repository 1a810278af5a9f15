/*
 * Turns links to the analytics into the app's own route paths, with the tab as the last segment.
 * Both handlers fall back to the account tab and return undefined for paths that aren't theirs.
 */
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import { linkingRouteCompact, linkingSegment } from '#/shared/navigation/links/linkingPath';
import { linkingPathToUrl } from '#/shared/navigation/links/linkingToUrl';
import { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';

export const linkingAnalyticsHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/analytics')
    ? `analytics/${linkingSegment(pathname, 2) || AnalyticsTab.Account}`
    : undefined;

export const linkingExternalAnalyticsHandler: LinkingExternalHandler = (path, _link, prefix) => {
  const { pathname, searchParams } = linkingPathToUrl(path);
  if (pathname !== '/analytics') return undefined;
  const tab = searchParams.get('tab') || AnalyticsTab.Account;
  // The tab has moved into the path by now; left in, it would appear in the query as well.
  searchParams.delete('tab');
  return linkingRouteCompact(
    `${prefix}analytics/${encodeURIComponent(tab)}`,
    searchParams.toString(),
  );
};
