/*
 * Leads web paths in `/fees` to the fees route, keeping a known tab: `/fees/fiat` gives
 * `fees?tab=fiat`, an unknown tab plain `fees`.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingPathIsIn, linkingSegment } from '#/shared/navigation/links/linkingPath';
import { feesTabFromString } from './core/FeesTab';

export const linkingFeesHandler: LinkingWebHandler = (pathname) => {
  if (!linkingPathIsIn(pathname, '/fees')) return undefined;
  const tab = feesTabFromString(linkingSegment(pathname, 2));
  return tab ? `fees?tab=${tab}` : 'fees';
};
