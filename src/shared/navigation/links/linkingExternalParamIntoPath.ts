/*
 * Makes a link handler that moves one query parameter into the path, leaving the rest of the
 * query.
 */
import type { LinkingExternalHandler } from './linkingHandlers';
import { linkingRouteCompact } from './linkingPath';
import { linkingPathToUrl } from './linkingToUrl';

/** For screens whose path names what they show: "market/chart?market=X" opens "market/chart/X". */
export function linkingExternalParamIntoPath(route: string, key: string): LinkingExternalHandler {
  return (path, _link, prefix) => {
    const { pathname, searchParams } = linkingPathToUrl(path);
    const value = searchParams.get(key);
    // Giving undefined passes the link on to the next handler; an empty value counts as missing.
    if (pathname !== `/${route}` || !value) return undefined;
    searchParams.delete(key);
    return linkingRouteCompact(
      `${prefix}${route}/${encodeURIComponent(value)}`,
      searchParams.toString(),
    );
  };
}
