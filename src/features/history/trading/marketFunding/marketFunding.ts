// The past fundings of a futures market, and what follows from them.
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpReadPage } from '#/shared/api/core/http/httpRead';
import { PAGED } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { Decimal } from '#/shared/other/decimal';
import { DAYS_IN_YEAR, DURATION_DAY, type Duration } from '#/shared/time/duration';

export type MarketFunding = {
  /** Milliseconds since 1970. */
  fundingTime: number | string;
  /** A ratio. */
  fundingRate: string;
};

/** Milliseconds, both included. */
type MarketFundingParams = { market: string; from?: number; to?: number };

const PAGE_SIZE = 100;

/**
 * The key is made from this function and its params, so each market and range has its own entry.
 */
export function marketFundingHistoryQuery(params: MarketFundingParams) {
  const { from: startTime, market, to: endTime } = params;
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(marketFundingHistoryQuery, params),
    queryFn: (context) => {
      const path = fillPath('/v2/trade/collateral/funding/history/:market', { market });
      // The page parameter is used as the offset, and the range goes out under the names startTime
      // and endTime.
      const searchParams = { endTime, limit: PAGE_SIZE, offset: context.pageParam, startTime };
      return httpReadPage<MarketFunding>(context, path, searchParams);
    },
    ...PAGED,
    enabled: true,
  });
}

export function historyFundingTime({ fundingTime }: MarketFunding): number {
  // Times may arrive as numbers or as strings; one that doesn't parse becomes NaN, which
  // historyFundingPeriod rejects.
  return Number(fundingTime);
}

/** How long the rate held: since the funding before, or else as long as the next one's. */
export function historyFundingPeriod(
  record: MarketFunding,
  older: MarketFunding | undefined,
  newer: MarketFunding | undefined,
): Duration | undefined {
  // The pair is put in order, later one first. The oldest known funding has nothing before it, so
  // it borrows the period up to the next one.
  const [late, early] = older ? [record, older] : [newer, record];
  // A funding with no neighbour on either side is an ordinary case and is not reported.
  if (!late) return undefined;
  const period = historyFundingTime(late) - historyFundingTime(early);
  // Zero, negative and NaN all fail this test, so equal, swapped or unreadable times end up in the
  // report below.
  if (period > 0) return period;
  captureException('Invalid funding period', { newer: late, older: early });
  return undefined;
}

/**
 * Scales the rate by the number of periods in a year, without compounding.
 */
export function historyFundingAnnualizedRate(
  fundingRate: string,
  fundingPeriod: Duration | undefined,
): Decimal | undefined {
  // A missing period stays silent here: historyFundingPeriod has already reported it, or there was
  // nothing to measure.
  if (fundingPeriod === undefined) return undefined;
  const [rate, period] = [convertDecimal(fundingRate), convertDecimal(fundingPeriod)];
  // The zero check prevents a division by zero; such a period is reported like an unreadable rate.
  if (rate && period && !period.isZero())
    return rate.times(DAYS_IN_YEAR * DURATION_DAY).div(period);
  captureException('Invalid funding', { fundingPeriod, fundingRate });
  return undefined;
}
