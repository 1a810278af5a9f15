/*
 * Turns web addresses of the history pages into routes of the app. Each web handler looks at the
 * path and answers with a route, or with undefined to leave the path to another handler. Their
 * prefixes overlap, so they have to be tried from the narrowest to the widest, in the order they
 * are written here. The last two handlers serve external links that carry the ticker or the id as
 * a parameter.
 */
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import {
  linkingPathIsIn,
  linkingRoute,
  linkingSegment,
  linkingSegmentValue,
  linkingUnderscore,
} from '#/shared/navigation/links/linkingPath';

const FLEXIBLE = '/history/main/investments-flexible';
const COGNARA = '/history/trade/cognara';

export const linkingHistoryFlexibleDetailHandler: LinkingWebHandler = (pathname) => {
  // The slash after the prefix keeps the bare list out. In /history/main/investments-flexible/BTC
  // the ticker is segment 4, counting history as 1.
  const ticker = pathname.startsWith(`${FLEXIBLE}/`) && linkingSegment(pathname, 4);
  return ticker ? linkingRoute(`history/earn/${ticker}`, { id: '', type: 'flex' }) : undefined;
};

/**
 * This prefix also matches the detail paths, so the handler above must be asked first.
 */
export const linkingHistoryFlexibleHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith(FLEXIBLE)
    ? linkingRoute('history', { subTab: 'flexEarn', tab: 'main' })
    : undefined;

/**
 * Matches investments-flexible as well, and would send it to the wrong tab if it were tried before
 * the two handlers above.
 */
export const linkingHistoryInvestmentsHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/history/main/investments')
    ? linkingRoute('history', { subTab: 'investment', tab: 'main' })
    : undefined;

export const linkingHistoryBotHandler: LinkingWebHandler = (pathname) => {
  if (!pathname.startsWith('/history/trade/trading-bots')) return undefined;
  const type = linkingUnderscore(linkingSegmentValue(pathname, 4));
  const id = linkingSegment(pathname, 5);
  // Without both a type and an id there is no bot to open, and the path is left to the general
  // handler.
  return type && id ? linkingRoute(`history/trading-bots/${id}`, { type }) : undefined;
};

export const linkingHistoryCognaraHandler: LinkingWebHandler = (pathname) => {
  if (!linkingPathIsIn(pathname, COGNARA)) return undefined;
  const id = linkingSegment(pathname, 4);
  // With an id the route leads to that one record, otherwise to the list in the history.
  return id ? `history/cognara/${id}` : linkingRoute('history', { subTab: 'cognara', tab: 'spot' });
};

/** Comes after the handlers above: the pages that have no place of their own in the app. */
export const linkingHistoryHandler: LinkingWebHandler = (pathname) =>
  linkingPathIsIn(pathname, '/history') ? 'history' : undefined;

export const linkingExternalHistoryEarnDetailsHandler = linkingExternalParamIntoPath(
  'history/earn',
  'ticker',
);

export const linkingExternalHistoryBotDetailsHandler = linkingExternalParamIntoPath(
  'history/trading-bots',
  'id',
);
