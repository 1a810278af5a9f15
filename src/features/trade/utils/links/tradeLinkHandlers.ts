/*
 * Translates addresses of web pages and external links into the app's own paths for trading,
 * markets and charts. Each handler looks at the path first and returns undefined when it isn't one
 * of its own. Web handlers get a pathname with a leading slash and return a bare path; the
 * external ones match without the slash and return a path with a prefix.
 */
import { tradeTabIsValid } from '#/features/markets/core/market/TradeTab';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import { linkingGetSearchParam } from '#/shared/navigation/links/linkingGetSearchParam';
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import {
  linkingRoute,
  linkingRouteCompact,
  linkingSegmentValue,
  linkingUnderscore,
} from '#/shared/navigation/links/linkingPath';
import { LINKING_PREFIX } from '#/shared/navigation/links/linkingSplitPrefix';
import { TradeUserInfoTab } from '../../core/TradeUserInfoTab';

/**
 * Matches a part of the text, so `open-positions` counts as positions. No tab, or an unknown one,
 * gives undefined.
 */
function userInfoTab(tab: string | null): TradeUserInfoTab | undefined {
  if (tab?.includes('positions')) return TradeUserInfoTab.Positions;
  return tab?.includes('open-orders') ? TradeUserInfoTab.OpenOrders : undefined;
}

export const linkingTradeHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  // `/trading-data` doesn't begin with `/trade`, so it isn't caught here and is left to its own
  // handler.
  if (!pathname.startsWith('/trade')) return undefined;
  const type = searchParams.get('type');
  // For `/trade/BTC_PERP` the market is segment 2, as the empty text before the first slash counts
  // as 0. A `type` that is no valid trade tab is dropped, so the link still opens its market.
  const params = {
    market: linkingUnderscore(linkingSegmentValue(pathname, 2)),
    mode: tradeTabIsValid(type) ? type : undefined,
    tab: userInfoTab(searchParams.get('tab')),
  };
  return linkingRouteCompact('trade', httpSearchParamsIntoString(params));
};

export const linkingMarketsHandler: LinkingWebHandler = (pathname, { search, searchParams }) => {
  if (!pathname.startsWith('/markets')) return undefined;
  // Without a query there is nothing to filter by, so the plain path is enough.
  if (!search) return 'market';
  return linkingRoute('market', {
    subType: searchParams.get('subType'),
    type: searchParams.get('type'),
  });
};

/** A browser can be sent to a market's chart only by the address of a page. */
export const linkingMarketChartHandler: LinkingWebHandler = (pathname) => {
  // Gives false for another path and the segment otherwise; the test below turns false and an
  // empty market alike into undefined.
  const market = pathname.startsWith('/market/chart/') && linkingSegmentValue(pathname, 3);
  return market ? `market/chart/${encodeURIComponent(market)}` : undefined;
};

export const linkingTradingDataHandler: LinkingWebHandler = (pathname) => {
  // One slash at the end is removed first, so `/trading-data/` opens the fees just as
  // `/trading-data` does. The rest must match exactly.
  switch (pathname.replace(/\/$/, '')) {
    case '/trading-data':
    case '/trading-data/trading-fees':
      return 'trading-data/trading-fees';
    case '/trading-data/collateral-weight':
      return 'trading-data/collateral-weight';
    default:
      return undefined;
  }
};

export const linkingExternalTradeComingSoonHandler: LinkingExternalHandler = (
  path,
  link,
  prefix,
) => {
  // The question mark is part of the match: the path still holds its query here, and without one
  // there could be no market to open.
  const market = path.startsWith('trade/coming-soon?') && linkingGetSearchParam(link, 'market');
  return market ? `${prefix}market/chart/${market}` : undefined;
};

export const linkingExternalChartHandler: LinkingExternalHandler = (path) => {
  // The whole path must be two groups of capital letters joined by an underscore:
  // `market/BTC_USDT` opens the chart of BTC_USDT, while `market/chart` doesn't match and gives
  // undefined.
  const market = /^market\/([A-Z]+_[A-Z]+)$/.exec(path)?.[1];
  return market && `${LINKING_PREFIX}market/chart/${market}`;
};

export const linkingExternalChartMarketHandler = linkingExternalParamIntoPath(
  'market/chart',
  'market',
);

export const linkingExternalMarketsHandler: LinkingExternalHandler = (path, _link, prefix) =>
  path === 'markets' ? `${prefix}market` : undefined;
