import { utmParams } from '#/shared/capture/core/utm';
import { linkingHandlers } from './linkingHandlers';
import { LINKING_PREFIX, linkingSplitPrefix } from './linkingSplitPrefix';
import { linkingPathToUrl } from './linkingToUrl';
import { linkingWebCompat } from './linkingWebCompat';

/** The route with the UTM parameters of the link that it came from. */
function linkingAddUtmParams(route: string, source: string): string {
  const from = linkingPathToUrl(source).searchParams;
  const { pathname, search, searchParams } = linkingPathToUrl(route);
  const utm = utmParams().filter((name) => from.has(name));
  for (const name of utm) searchParams.set(name, from.get(name) ?? '');
  return pathname + (utm.length > 0 ? `?${searchParams}` : search);
}

/** The route path that a web address leads to, with the address's UTM parameters. */
function webPath(path: string): string | undefined {
  const route = linkingWebCompat(path);
  return route === undefined ? undefined : linkingAddUtmParams(route, path).slice(1);
}

/**
 * The app link to open for any link that reaches the app; nothing when the app has no screen for
 * it. Whether a web address is the exchange's own is for the caller to know.
 */
export function linkingExternalCompat(
  link: string,
  { isLiteMode = false }: { isLiteMode?: boolean } = {},
): string | undefined {
  const split = linkingSplitPrefix(link);
  const path = split.prefix === null ? webPath(split.path) : split.path;
  if (path === undefined) return undefined;
  const prefix = split.prefix ?? LINKING_PREFIX;
  for (const handler of linkingHandlers().external) {
    const appLink = handler(path, link, prefix, isLiteMode);
    if (appLink !== undefined) return appLink;
  }
  return prefix + path;
}
