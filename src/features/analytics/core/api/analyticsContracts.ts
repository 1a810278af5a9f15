/*
 * Describes the GET requests of the analytics service as plain data; nothing is sent from here.
 * Private functions hold the fixed part of each request, and the exported ones add parameters or
 * extend the path on a copy.
 */
import { pathSegmentEncode } from '#/shared/api/core/contract/fillPath';
import type { HttpContract } from '#/shared/api/core/contract/httpContract';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import {
  HttpSearchParamsArrayMode,
  httpSearchParamsIntoString,
} from '#/shared/api/core/http/httpSearchParamsIntoString';

function analyticsTotalPnlEndpoint(): HttpContract {
  return { method: 'GET', service: 'analytics', path: '/total-pnl' };
}

/** The PnL since each of the times. */
export function getAnalyticsTotalPnl({
  from,
  type,
}: {
  from: readonly (string | number)[];
  type: string;
}): HttpContract {
  const endpoint = analyticsTotalPnlEndpoint();
  // The mode repeats the key for each time: [1, 2] becomes `from%5B%5D=1&from%5B%5D=2`, with the
  // brackets encoded.
  const query = httpSearchParamsIntoString(
    { 'from[]': from, type },
    { arrayMode: HttpSearchParamsArrayMode.MultipleValues },
  );
  // The query is already part of the path here, so `params` stays unset, unlike in the requests
  // below.
  return { ...endpoint, path: `${endpoint.path}?${query}` };
}

function analyticsPnlChartEndpoint(): HttpContract {
  return { method: 'GET', service: 'analytics', path: '/chart/pnl' };
}

export function getAnalyticsPnlChart(params?: HttpSearchParams): HttpContract {
  return { ...analyticsPnlChartEndpoint(), params };
}

function analyticsCollateralPnlChartEndpoint(): HttpContract {
  return { method: 'GET', service: 'analytics', path: '/chart/collateral-pnl' };
}

// Not used yet: for a chart of the profit in one market.
export function analyticsCollateralPnlChartByMarketEndpoint(): HttpContract {
  return { method: 'GET', service: 'analytics', path: '/chart/collateral-pnl/:market' };
}

/** Of one market, or of all. */
export function getAnalyticsCollateralPnlChart(
  params?: HttpSearchParams,
  market?: string,
): HttpContract {
  const endpoint = analyticsCollateralPnlChartEndpoint();
  // Only undefined means all markets. An empty text goes on to the encoding, whose message demands
  // a non-empty one, rather than quietly asking for everything.
  if (market === undefined) return { ...endpoint, params };

  // Encoded because it becomes a part of the path, where a slash in the name would otherwise start
  // another segment.
  const segment = pathSegmentEncode(
    market,
    'getAnalyticsCollateralPnlChart: market must be a non-empty string',
  );
  return { ...endpoint, path: `${endpoint.path}/${segment}`, params };
}

function analyticsEquityTrendChartEndpoint(): HttpContract {
  return { method: 'GET', service: 'analytics', path: '/chart/equity-trend' };
}

export function getAnalyticsEquityTrendChart(params?: HttpSearchParams): HttpContract {
  // The copy makes `params` an object even when none were given, and detaches it from the
  // caller's.
  return { ...analyticsEquityTrendChartEndpoint(), params: { ...params } };
}

function analyticsVolumesTotalEndpoint(): HttpContract {
  return { method: 'GET', service: 'analytics', path: '/volumes/total' };
}

export function getAnalyticsVolumesTotal(params?: HttpSearchParams): HttpContract {
  return { ...analyticsVolumesTotalEndpoint(), params };
}
