/*
 * Translates the URL of a mining pool web page into a route path of the app, or undefined if no
 * page fits. Landing paths are tried first, then watcher links, and anything else is read as a
 * page of an account. Names and ids come from path segments; only landing pages keep the URL's
 * query.
 */
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import {
  linkingRoute,
  linkingRouteCompact,
  linkingSegment,
  linkingSegmentValue,
} from '#/shared/navigation/links/linkingPath';

/**
 * Compared as whole paths, before the other forms: read as an account's page,
 * '/mining-pool/overview' would be an account called "overview" with no page, and give undefined.
 */
const LANDING_PATHS = ['/mining-pool/overview', '/mining-pool/landing'];

/** The page that a watcher link names from its given segment on; a link without one shows all. */
function watcherPage(pathname: string, index: number): string | undefined {
  const page = linkingSegment(pathname, index) ?? 'dashboard';
  const worker = linkingSegment(pathname, index + 1);
  // A worker after 'workers' opens that worker's performance: 'workers/rig1' gives
  // 'performance/rig1'.
  if (page === 'workers') return worker ? `performance/${worker}` : 'workers';
  return page === 'dashboard' || page === 'rewards' ? page : undefined;
}

/** Somebody's read-only view of an account: ".../watcher-link/<link>/<account>/<page>". */
function watcherRoute(pathname: string): string | undefined {
  const linkId = linkingSegmentValue(pathname, 3);
  // The account segment may be missing, so segment 4 is first tried as a page. In
  // '.../L1/garage/rewards' "garage" is no page, so it becomes the account and "rewards" is read
  // from segment 5.
  const page = watcherPage(pathname, 4);
  if (page) return linkingRoute(`mining-pool/${page}`, { linkId });
  const accountPage = watcherPage(pathname, 5);
  const accountName = linkingSegmentValue(pathname, 4);
  return accountPage && linkingRoute(`mining-pool/${accountPage}`, { accountName, linkId });
}

/** A page of the user's own account: "/mining-pool/<account>/<page>". */
function accountRoute(pathname: string): string | undefined {
  const accountName = linkingSegmentValue(pathname, 2);
  const worker = linkingSegment(pathname, 4);
  // Segments count from the leading slash, so in '/mining-pool/garage/workers/rig1' the account is
  // 2, the page 3 and the worker 4.
  switch (linkingSegment(pathname, 3)) {
    case 'connect-workers':
    case 'watcher-links':
      return `mining-pool/accounts/${linkingSegment(pathname, 2)}`;
    case 'dashboard':
      return linkingRoute('mining-pool/dashboard', { accountName });
    case 'manage-accounts':
      return linkingRoute('mining-pool/accounts', { accountName });
    case 'rewards':
      return linkingRoute('mining-pool/rewards', { accountName });
    case 'workers':
      return worker
        ? linkingRoute(`mining-pool/performance/${worker}`, { accountName })
        : linkingRoute('mining-pool/workers', { accountName });
    default:
      return undefined;
  }
}

/** The route path of a page of the mining pool. */
export function miningPoolLinkFromUrl({ pathname, searchParams }: URL): string | undefined {
  if (LANDING_PATHS.includes(pathname)) {
    const query = httpSearchParamsIntoString(Object.fromEntries(searchParams));
    return linkingRouteCompact('mining-pool/landing', query);
  }
  return pathname.startsWith('/mining-pool/watcher-link/')
    ? watcherRoute(pathname)
    : accountRoute(pathname);
}
