/*
 * Checks an amount of interest against the limits that come with the available reward currencies.
 * The amount is compared by way of a rate between its own currency and the one the limits are told
 * in, and a refusal shows a toast with both bounds.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { toastErrorShow } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { earnRewardCurrencyAvailableQuery } from '../../core/api/earnRewardCurrency';
import { earnRewardCurrencyIsWithinLimits } from '../../core/earnRewardCurrency';

export function useEarnRewardCurrencyLimits() {
  const limits = useQuery(earnRewardCurrencyAvailableQuery()).data?.limits;
  const { equivalentGetRate } = useFormatEquivalent(limits?.ticker);
  return {
    /** Whether so much interest can be paid in another currency. Tells the user when it can't. */
    earnRewardCurrencyLimitsCheck: (amount: string, ticker: string): boolean => {
      const rate = equivalentGetRate(ticker);
      // Until the limits have loaded, or if they can't be, every amount passes and no toast
      // appears. The comparison needs the limits' own currency.
      if (!limits || earnRewardCurrencyIsWithinLimits(amount, rate, limits)) return true;
      const currency = limits.ticker;
      toastErrorShow(
        t('earn.rewardCurrency.limits.toast', {
          max: formatAmount(limits.maxAmount, { currency }),
          min: formatAmount(limits.minAmount, { currency }),
          ticker: currency,
        }),
      );
      return false;
    },
  };
}
