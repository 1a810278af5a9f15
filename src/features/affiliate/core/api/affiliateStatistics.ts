/*
 * Builds the queries for an affiliate's totals and conversion figures, each as one sum over a
 * period and as a list of points. All of them use the same parameters twice, in the query key and
 * in the request, so another period or campaign is another cache entry. The two lists pass through
 * `recordsWhole` together with the fields they name.
 */
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { AffiliateConversionMetrics } from '../affiliateEnums';
import { affiliateGet, campaignPath } from './affiliateRequest';

/** Seconds; `to` is the first moment after the period. Without a campaign, all of them count. */
export type AffiliateStatisticsParams = { campaignId?: string; from: number; to: number };

/** Amounts are in the stable coin. */
export type AffiliateStatistics = { earn: string; tradingUsers: number; tradingVolume: string };

export type AffiliateConversion = Record<AffiliateConversionMetrics, number>;

/** A point is one day, which begins at `timestamp`. */
export type AffiliateStatisticsPoint = AffiliateStatistics & { timestamp: number };
export type AffiliateConversionPoint = AffiliateConversion & { timestamp: number };

/**
 * Without a campaign the prefix is empty, so 'stats' gives `/stats`; with one, the same name
 * follows the campaign's own path.
 */
const pathOf = ({ campaignId }: AffiliateStatisticsParams, name: string) =>
  `${campaignPath(campaignId)}/${name}`;

export function affiliateStatisticsQuery(params: AffiliateStatisticsParams) {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateStatisticsQuery, params),
    // The whole of `params` is the search, so a `campaignId` goes out in the path and among the
    // search parameters.
    queryFn: (context) =>
      affiliateGet<AffiliateStatistics>(context, pathOf(params, 'stats'), params),
  });
}

export function affiliateStatisticsHistoryQuery(params: AffiliateStatisticsParams) {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateStatisticsHistoryQuery, params),
    // The names cover every field of `AffiliateStatisticsPoint`; a field added to that type has to
    // be considered here too.
    queryFn: async (context) =>
      recordsWhole(
        await affiliateGet<AffiliateStatisticsPoint[]>(
          context,
          pathOf(params, 'stats-history'),
          params,
        ),
        ['earn', 'timestamp', 'tradingUsers', 'tradingVolume'],
      ),
  });
}

export function affiliateConversionQuery(params: AffiliateStatisticsParams) {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateConversionQuery, params),
    queryFn: (context) =>
      affiliateGet<AffiliateConversion>(context, pathOf(params, 'conversion-stats'), params),
  });
}

/**
 * `Required` makes the campaign compulsory, so unlike the other three this query isn't offered for
 * the whole programme.
 */
export function affiliateConversionHistoryQuery(params: Required<AffiliateStatisticsParams>) {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateConversionHistoryQuery, params),
    // Only `timestamp` is named here, so the metrics themselves are not among the fields handed to
    // `recordsWhole`.
    queryFn: async (context) =>
      recordsWhole(
        await affiliateGet<AffiliateConversionPoint[]>(
          context,
          pathOf(params, 'conversion-stats-history'),
          params,
        ),
        ['timestamp'],
      ),
  });
}
