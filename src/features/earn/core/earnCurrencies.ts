// The currencies that can be earned on, each with its best rate.

import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { Decimal } from '#/shared/other/decimal';
import { useEarnKindSelection } from '../utils/earnKindSelection';
import { type EarnFixedCurrencyRate, earnFixedPlansQuery } from './api/earnFixedPlans';
import { type EarnFlexCurrencyRate, earnFlexPlansQuery } from './api/earnFlexPlans';
import { EarnFilterTabs } from './EarnFilterTabs';

type EarnCurrencyItem = {
  bonusEnabled: boolean;
  /** In percent. */
  maxRate: string;
  ticker: string;
  type: EarnFilterTabs;
};

/**
 * One shape for both tabs, so a screen needn't know which query stands behind it.
 */
type EarnCurrencies = {
  /** Absent until they have loaded. */
  plans: EarnCurrencyItem[] | undefined;
  /** Absent unless a further page can be asked for now. */
  fetchNextPage?: () => unknown;
  isError: boolean;
  refetch: () => unknown;
};

export function earnRateToPercent(rate: string): string {
  // Goes through Decimal rather than a number to avoid binary rounding: `'0.125'` gives `'12.5'`.
  return new Decimal(rate).times(100).toFixed();
}

function itemMake(
  type: EarnFilterTabs,
  { maxBonusRate = null, maxRate, ticker }: EarnFlexCurrencyRate & Partial<EarnFixedCurrencyRate>,
): EarnCurrencyItem {
  // Flexible rates have no `maxBonusRate`, so the default of null makes their `bonusEnabled`
  // false. For fixed rates anything but null counts as a bonus, even a zero.
  return { bonusEnabled: maxBonusRate !== null, maxRate: earnRateToPercent(maxRate), ticker, type };
}

/**
 * Kept outside the hook so that `select` receives the same function on every render.
 */
const fixedItems = (rates: EarnFixedCurrencyRate[]) =>
  rates.map((rate) => itemMake(EarnFilterTabs.Fixed, rate));

const flexItems = (rates: EarnFlexCurrencyRate[]) =>
  rates.map((rate) => itemMake(EarnFilterTabs.Flex, rate));

/** Follows both kinds, so that a change of tab has nothing to wait for. */
export function useEarnCurrenciesForTab(tab: EarnFilterTabs): EarnCurrencies {
  const fixed = useQuery(earnFixedPlansQuery(), { select: fixedItems });
  const flex = useQueryInfinite(earnFlexPlansQuery());
  // Stays undefined until the first page arrives, which callers can tell from an empty list.
  const flexPlans = flex.data && flexItems(pagesFlat(flex.data));
  if (tab === EarnFilterTabs.Fixed) {
    // Fixed plans come in a single answer, so there is no `fetchNextPage` to give.
    return { isError: fixed.isError, plans: fixed.data, refetch: fixed.refetch };
  }
  // A running fetch of any sort, a refresh included, withholds the next page, so repeated
  // scrolling can't start a second one. After an error the caller has `refetch` instead.
  const canFetchNext = flex.hasNextPage && !flex.isFetching && !flex.isError;
  return {
    fetchNextPage: canFetchNext ? flex.fetchNextPage : undefined,
    isError: flex.isError,
    plans: flexPlans,
    refetch: flex.refetch,
  };
}

/**
 * Pairs the selected tab with its currencies, so switching the tab swaps list, error and `refetch`
 * together.
 */
export function useEarnCurrencies() {
  const { selectedTab, setSelectedTab } = useEarnKindSelection();
  return { ...useEarnCurrenciesForTab(selectedTab), selectedTab, setSelectedTab };
}
