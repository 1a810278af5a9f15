import { linkingHandlers } from './linkingHandlers';
import { linkingToUrl } from './linkingToUrl';

/** "en" or "en-gb". */
const LOCALE = /^[a-z]{2}(-[a-z]{2})?$/;

/** The path begins with the language that the web site shows it in. */
export function linkingWebIsLocalized(pathname: string): boolean {
  return LOCALE.test(pathname.split('/')[1] ?? '');
}

/** The route path of a page of the web site, if the app has a screen for it. */
function linkingWebCheck(link: string): string | undefined {
  const url = linkingToUrl(link);
  const { pathname } = url;
  for (const handler of linkingHandlers().web) {
    const route = handler(pathname, url);
    if (route !== undefined) return route;
  }
  return undefined;
}

/** As `linkingWebCheck`, for pages in any language. */
export function linkingWebCompat(link: string): string | undefined {
  const route = linkingWebCheck(link);
  const { pathname, search } = linkingToUrl(link);
  if (route !== undefined || !linkingWebIsLocalized(pathname)) return route;
  return linkingWebCheck(`/${pathname.split('/').slice(2).join('/')}${search}`);
}
