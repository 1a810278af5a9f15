/*
 * Translates affiliate web paths into app routes, and returns `undefined` for other paths.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute, linkingSegmentValue } from '#/shared/navigation/links/linkingPath';

export const linkingAffiliateHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  if (!pathname.startsWith('/affiliate')) return undefined;
  const tab = linkingSegmentValue(pathname, 2);
  const o = searchParams.get('o');
  if (tab === 'overview') return linkingRoute('affiliate/landing', { o });
  if (tab === 'registration') return linkingRoute('affiliate/form', { o });
  // Only an explicit `overview` goes to the landing route with `o`; a path without a tab opens the
  // `affiliate` route on its overview tab.
  return linkingRoute('affiliate', { tab: tab ?? 'overview' });
};
