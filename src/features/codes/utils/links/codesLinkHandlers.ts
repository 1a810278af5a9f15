/*
 * Translates web paths that start with `/codes` into the app's own paths, and gives undefined for
 * others. The external handler does the same job for a `ticker` param that leads to
 * `codes/create`.
 */
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute, linkingSegmentValue } from '#/shared/navigation/links/linkingPath';

export const linkingCodesHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  if (!pathname.startsWith('/codes')) return undefined;
  // `/codes/activate` gives `activate`; a bare `/codes` has no second segment and counts as `all`.
  const page = linkingSegmentValue(pathname, 2) ?? 'all';
  if (page === 'activate') {
    const initialCode = searchParams.get('code');
    return initialCode === null
      ? 'codes/activate'
      : linkingRoute('codes/activate', { initialCode });
  }
  if (page === 'create') {
    // The ticker becomes a path segment, so it is encoded: a slash inside it would otherwise split
    // the segment.
    const ticker = searchParams.get('ticker');
    return ticker === null ? 'codes/create' : `codes/create/${encodeURIComponent(ticker)}`;
  }
  // `created` opens the `active` tab. Other names pass through unchecked, since the codes screen
  // falls back to its All tab for a type it doesn't know.
  return linkingRoute('codes', { type: page === 'created' ? 'active' : page });
};

export const linkingExternalCodesHandler = linkingExternalParamIntoPath('codes/create', 'ticker');
