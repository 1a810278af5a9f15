/*
 * Turns a web path under `/activities` into an in-app link, carrying the tab when the path names a
 * known one.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import {
  linkingPathIsIn,
  linkingRoute,
  linkingSegment,
} from '#/shared/navigation/links/linkingPath';
import { ActivitiesTab } from '../../core/ActivitiesTab';

/** How the web site names the tabs. */
const TABS = new Map<string | undefined, ActivitiesTab>([
  ['borrows', ActivitiesTab.Borrows],
  ['collateral-orders', ActivitiesTab.CollateralOrders],
  ['earns', ActivitiesTab.Lending],
  ['orders', ActivitiesTab.Orders],
  ['positions', ActivitiesTab.Positions],
  ['trading-bots', ActivitiesTab.Bots],
]);

export const linkingActivitiesHandler: LinkingWebHandler = (pathname) => {
  if (!linkingPathIsIn(pathname, '/activities')) return undefined;
  // A missing or unknown segment finds nothing in the map and opens the screen without a tab,
  // while `earns` opens Lending. Undefined tells the caller that the path isn't handled here.
  const tab = TABS.get(linkingSegment(pathname, 2));
  return tab ? linkingRoute('activities', { tab }) : 'activities';
};
