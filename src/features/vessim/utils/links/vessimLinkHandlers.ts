/*
 * Translates web paths under /kx-vessim into in-app paths, and returns undefined for a path that
 * it doesn't know.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { vessimIdParse } from '../../core/vessimIdParse';

export const linkingKxVessimHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  if (pathname === '/kx-vessim') return 'vessim';
  if (/^\/kx-vessim\/stats(\/my-vessim)?\/?$/.test(pathname)) return 'vessim/stats';
  if (!/^\/kx-vessim\/stats\/overview\/?$/.test(pathname)) return undefined;
  // A missing or unusable number still opens the leaderboard, just without details.
  const id = vessimIdParse(searchParams.get('vessimId') ?? '');
  return id === null ? 'vessim/stats/overview' : `vessim/stats/overview/${id}`;
};
