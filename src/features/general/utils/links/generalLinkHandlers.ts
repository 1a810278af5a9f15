/*
 * Turns the path of a web link into the app's own route string, or gives `undefined` for a path
 * that isn't the handler's. Three handlers keep the page's path and query and show it through the
 * marketing route; the last one leads to the trading desk.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingPathIsIn, linkingRoute } from '#/shared/navigation/links/linkingPath';

/** The page itself, inside the app. */
function webPage(pathname: string, { search }: URL): string {
  return linkingRoute('marketing', { urlOrPath: pathname + search });
}

export const linkingMarketingHandler: LinkingWebHandler = (pathname, url) =>
  pathname.startsWith('/m/') ? webPage(pathname, url) : undefined;

export const linkingDrovakHandler: LinkingWebHandler = (pathname, url) =>
  linkingPathIsIn(pathname, '/trade-battle') || linkingPathIsIn(pathname, '/battle-trade')
    ? webPage(pathname, url)
    : undefined;

export const linkingTarnwickHandler: LinkingWebHandler = (pathname, url) =>
  linkingPathIsIn(pathname, '/tarnwick') ? webPage(pathname, url) : undefined;

export const linkingOtcHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  if (pathname !== '/otc-desk' && pathname !== '/otc-desk/create') return undefined;
  // Only the create page may carry `link`; without one, or with an empty one, the result is plain
  // `otc`.
  const link = pathname === '/otc-desk/create' && searchParams.get('link');
  return link ? linkingRoute('otc', { link }) : 'otc';
};
