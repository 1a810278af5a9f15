/*
 * Translates link paths between the two presentations, so that a link made for one opens the
 * matching screen in the other. The exported handler picks liteRoute or proRoute by the current
 * mode, and puts the link's prefix before the result. Paths that need no translation give
 * undefined, and the handler passes that on.
 */
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import {
  LiteHistoryCategory,
  liteHistoryTargetFromHistory,
} from '#/shared/appMode/liteHistoryTarget';
import type { LinkingExternalHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute, linkingRouteCompact } from '#/shared/navigation/links/linkingPath';

function cardRoute(params: URLSearchParams): string {
  // An empty parameter counts as a missing one, so "currency=" gives undefined and not an empty
  // currency.
  return linkingRoute('lite/main', {
    scrollToCard: true,
    currency: params.get('currency') || undefined,
    promoToken: params.get('promoToken') || undefined,
  });
}

function historyRoute(params: URLSearchParams): string {
  const tab = params.get('tab');
  if (!tab) return 'lite/history';
  const { category, convertTab } = liteHistoryTargetFromHistory(
    tab,
    params.get('subTab') ?? undefined,
  );
  // The convert tab has a meaning only within the Convert category, so it is dropped for every
  // other one.
  return linkingRoute('lite/history', {
    category,
    convertTab: category === LiteHistoryCategory.Convert ? convertTab : undefined,
  });
}

function earnRoute(params: URLSearchParams): string {
  // The type is used up in choosing the path and only subType travels on:
  // "lending?type=active&subType=x" becomes lite/earn-plans with subType x.
  const path = params.get('type') === 'active' ? 'lite/earn-plans' : 'lite/earn';
  const subType = params.get('subType') || undefined;
  return linkingRouteCompact(path, httpSearchParamsIntoString({ subType }));
}

/** The lite counterpart of a pro screen; nothing when lite mode shows the same screen. */
function liteRoute(path: string, prefix: string): string | undefined {
  // A path without a question mark gets an empty query, so the parameters below can be read in
  // either case.
  const [route, query = ''] = path.split('?');
  const params = new URLSearchParams(query);
  switch (route) {
    case 'auto-buy/overview':
    case 'auto-invest/overview':
      return linkingRoute('lite/main', { openAutoInvest: true });
    case 'balance':
    case 'balances':
      return 'lite/balance';
    case 'convert':
      return linkingRouteCompact('convert-stack', query);
    case 'crypto-card/dashboard':
      return cardRoute(params);
    case 'history':
      return historyRoute(params);
    case 'home':
      return linkingRouteCompact('lite/main', query);
    case 'lending':
      return earnRoute(params);
    // These have no lite screen. The whole link, prefix and query included, goes along as a
    // parameter, so that it can be followed after the switch.
    case 'market':
    case 'markets':
    case 'trade':
      // Followed once the user agrees to switch.
      return linkingRoute('lite/tab-not-available', {
        deeplink: prefix + linkingRouteCompact(route, query),
      });
    default:
      return undefined;
  }
}

/** The same the other way round, for links that name a screen of the lite app. */
function proRoute(path: string): string | undefined {
  const [route, query = ''] = path.split('?');
  const params = new URLSearchParams(query);
  switch (route) {
    case 'lite/main':
      // The presence of the parameter decides, not its value. When both are there, the card wins
      // over auto-invest.
      if (params.has('scrollToCard')) return 'crypto-card/dashboard';
      return params.has('openAutoInvest') ? 'auto-invest/overview' : 'home';
    case 'lite/balance':
      return 'balance';
    case 'lite/earn':
      return linkingRouteCompact('lending', query);
    case 'lite/history':
      return 'history';
    default:
      return undefined;
  }
}

export const linkingExternalLiteHandler: LinkingExternalHandler = (
  path,
  _link,
  prefix,
  isLiteMode,
) => {
  const route = isLiteMode ? liteRoute(path, prefix) : proRoute(path);
  // An undefined route must stay undefined: joined to the prefix, it would turn into a link that
  // ends in the word "undefined".
  return route && prefix + route;
};
