/*
 * Prepares what is needed to share analytics as a picture: the range as strings of seconds, and
 * the address of the image that the server draws from the query parameters.
 */
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { envServer } from '#/shared/env/utils/envServer';
import type { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import type { AnalyticsRange } from '../core/analyticsPeriods';

export type AnalyticsSharePayload = {
  amount: string;
  percent: string;
  /** Seconds; empty for a range without a start. */
  startDate: string;
  endDate: string;
  tab: AnalyticsTab;
  /** The chosen market as people read it. */
  ticker?: string;
  type: 'pnl' | 'equityTrend';
};

/**
 * A range without an end runs up to the present moment, so `endDate` is filled in either way.
 */
export function analyticsShareDates({ from, to }: AnalyticsRange) {
  return {
    startDate: from ? String(dateToSeconds(from)) : '',
    endDate: String(dateToSeconds(to ?? dateNow())),
  };
}

export function analyticsMakeShareImageUrl(params: Record<string, string | undefined>): string {
  // The ticker is spread in last, so a caller's `amountTicker` can't replace the stable coin.
  const query = httpSearchParamsIntoString({ ...params, amountTicker: CURRENCY_STABLE });
  return `${envServer().bff}/v1/canvas/analytics/share.png?${query}`;
}
