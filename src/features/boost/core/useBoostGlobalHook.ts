import { useEffect, useRef } from 'react';
import { amlPricingQuery } from '#/features/aml/core/api/amlChecks';
import {
  earnFixedPlanProfitQuery,
  earnFixedPlanQuery,
} from '#/features/earn/core/api/earnFixedPlans';
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { useUser } from '#/shared/api/core/session/useUser';
import { analyticsKXTBannerQuery } from './api/kxtHolding';

/** Answers that have the user's benefits worked in. */
const PRICED_BY_LEVEL = [
  tradeMarketFeeQuery,
  amlPricingQuery,
  earnFixedPlanQuery,
  earnFixedPlanProfitQuery,
  analyticsKXTBannerQuery,
];

/** A level that is reached or lost changes fees and rates at once: what is shown must follow. */
export function useBoostGlobalHook(): void {
  const benefits = useUser().data?.benefits;
  const levels = benefits && `${benefits.holdingLevel}/${benefits.owningLevel}`;
  const known = useRef(levels);

  useEffect(() => {
    if (known.current && levels && known.current !== levels) {
      for (const query of PRICED_BY_LEVEL) void queryInvalidateAll(query);
    }
    known.current = levels;
  }, [levels]);
}
