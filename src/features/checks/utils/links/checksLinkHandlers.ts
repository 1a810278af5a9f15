/*
 * Turns web paths starting with `/kx-check` into app paths; anything unrecognised there, including
 * activation without an id, opens the user's checks.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingSegment } from '#/shared/navigation/links/linkingPath';

export const linkingKxCheckHandler: LinkingWebHandler = (pathname) => {
  if (!pathname.startsWith('/kx-check')) return undefined;
  const page = linkingSegment(pathname, 2);
  const checkId = linkingSegment(pathname, 4);
  if (page === 'activate' && checkId) return `kx-check/activate/intro/${checkId}`;
  return page === 'create' ? 'kx-check/create' : 'kx-check/my-kx-checks';
};
