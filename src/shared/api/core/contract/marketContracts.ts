// Not used yet: for market requests that go through the market service.
import type { HttpSearchParams } from '../http/httpRequest';
import { pathSegmentEncode } from './fillPath';
import type { HttpContract } from './httpContract';

/**
 * Endpoint functions hold the method, service and path; their partners add what a single call
 * brings. The path is below the service's prefix, so this one is requested as
 * "/v2/trade/favorites".
 */
export function favoriteMarketsEndpoint(): HttpContract {
  return { method: 'GET', service: 'market', path: '/favorites' };
}

export function getFavoriteMarkets(): HttpContract {
  return favoriteMarketsEndpoint();
}

/**
 * Shares its path with the reading endpoint; only the method differs.
 */
export function favoriteMarketsUpdateEndpoint(): HttpContract {
  return { method: 'POST', service: 'market', path: '/favorites' };
}

export function updateFavoriteMarkets(body: object): HttpContract {
  return { ...favoriteMarketsUpdateEndpoint(), body };
}

export function marketsEndpoint(): HttpContract {
  return { method: 'GET', service: 'market', path: '/markets' };
}

export function getMarkets(params?: HttpSearchParams): HttpContract {
  // Omitted params stay as an undefined key here, and httpRequestFromContract then leaves
  // searchParams out.
  return { ...marketsEndpoint(), params };
}

/**
 * The path is a template that nothing fills in on sending, so call getMarket for a contract that
 * can be executed.
 */
export function marketEndpoint(): HttpContract {
  return { method: 'GET', service: 'market', path: '/markets/:market' };
}

export function getMarket(market: string, params?: HttpSearchParams): HttpContract {
  // A blank id, "." or ".." throws here, before there is a contract; a slash in the id becomes
  // %2F.
  const segment = pathSegmentEncode(market, 'getMarket: market pair id must be a non-empty string');
  // The path must follow the spread, or the template would win.
  return { ...marketEndpoint(), path: `/markets/${segment}`, params };
}

export function marketsBaseInfoEndpoint(): HttpContract {
  return { method: 'GET', service: 'market', path: '/markets/base-info' };
}

export function getMarketsBaseInfo(): HttpContract {
  return marketsBaseInfoEndpoint();
}

/**
 * Sits beside the single markets: getMarket('static') would give this same path.
 */
export function marketsStaticEndpoint(): HttpContract {
  return { method: 'GET', service: 'market', path: '/markets/static' };
}

export function getMarketsStatic(params?: HttpSearchParams): HttpContract {
  return { ...marketsStaticEndpoint(), params };
}

export function marketsDynamicEndpoint(): HttpContract {
  return { method: 'GET', service: 'market', path: '/markets/dynamic' };
}

export function getMarketsDynamic(params?: HttpSearchParams): HttpContract {
  return { ...marketsDynamicEndpoint(), params };
}
