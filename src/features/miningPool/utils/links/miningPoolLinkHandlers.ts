/*
 * Connects mining pool links to the handler types of the navigation. The web handler leaves the
 * work to miningPoolLinkFromUrl, while the two external ones rebuild a path from a search
 * parameter of the link. A handler returns undefined for a path that isn't its own.
 */
import { linkingGetSearchParam } from '#/shared/navigation/links/linkingGetSearchParam';
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import { LINKING_PREFIX } from '#/shared/navigation/links/linkingSplitPrefix';
import { linkingPathToUrl } from '#/shared/navigation/links/linkingToUrl';
import { miningPoolLinkFromUrl } from './miningPoolLinkFromUrl';

export const linkingMiningPoolHandler: LinkingWebHandler = (pathname, url) =>
  pathname.startsWith('/mining-pool') ? miningPoolLinkFromUrl(url) : undefined;

export const linkingExternalMiningPoolPerformanceHandler: LinkingExternalHandler = (
  path,
  link,
  prefix,
) => {
  // External paths come without the leading slash that the web handler tests for.
  if (!path.startsWith('mining-pool/performance')) return undefined;
  const worker = linkingGetSearchParam(link, 'workerName');
  // Moves the name into the path: 'workerName=rig1' gives 'mining-pool/performance/rig1', followed
  // by the path's own query.
  return worker
    ? `${prefix}mining-pool/performance/${worker}${linkingPathToUrl(path).search}`
    : prefix + path;
};

export const linkingExternalMiningPoolOverviewHandler: LinkingExternalHandler = (
  path,
  link,
  prefix,
) => {
  if (!path.startsWith('mining-pool/overview')) return undefined;
  const code = linkingGetSearchParam(link, 'referralCode');
  // With a code, the result holds nothing else of the original query.
  return code ? `${LINKING_PREFIX}mining-pool/overview?referralCode=${code}` : prefix + path;
};
