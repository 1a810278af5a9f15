/*
 * Joins live account data with the pure borrowing and risk calculations for use in components. The
 * two gauge hooks read the same collateral query, so for one market their figures rest on the same
 * data.
 */
import { fundingDiscountQuery } from '#/features/boost/core/api/kxtToken';
import { tradeCollateralInfoQuery } from '#/features/trade/core/collateral/tradeCollateralInfoQuery';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { envRegionBorrow } from '#/shared/env/utils/envRegion';
import type { Decimal } from '#/shared/other/decimal';
import { borrowFeeDiscounted } from './borrowFigures';
import { marginFractionMake, riskScoreMake } from './riskScore';

export type GaugeMarket = { isFutures: boolean };

/** A fraction a day, after the discount for holding the exchange's token. */
export function useBorrowDailyFee(ticker: string): Decimal {
  const level = useUser().data?.benefits?.holdingLevel;
  // Without a holding level the query is skipped, and the fee stays at the region's full rate. The
  // same holds until the discounts arrive or if they lack this ticker.
  const { data: discounts } = useQuery(level ? fundingDiscountQuery(level) : queryConfigSkip());
  return borrowFeeDiscounted(envRegionBorrow().dailyFeeRate, discounts?.[ticker]);
}

/** Nothing while the account's figures aren't known. */
export function useRiskScore({ isFutures }: GaugeMarket) {
  const { data } = useQueryRealtime(tradeCollateralInfoQuery({ isFutures }));
  return data && riskScoreMake(data);
}

/**
 * Gives undefined until the collateral figures have loaded, so callers must handle that case.
 */
export function useMarginFraction({ isFutures }: GaugeMarket) {
  const { data } = useQueryRealtime(tradeCollateralInfoQuery({ isFutures }));
  return data && marginFractionMake(data);
}
