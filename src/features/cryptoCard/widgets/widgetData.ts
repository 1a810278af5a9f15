/*
 * Supplies the dashboard widgets with their data and tells when all of it has finished its first
 * load. The widgets and the overall check call the same hooks, so both judge by the same queries.
 * The total wealth is derived from two of them on each render and isn't stored.
 */
import { autoInvestPlansQuery } from '#/features/autoInvest/core/api/autoInvestPlans';
import { PlansFilter } from '#/features/autoInvest/core/autoInvestEnums';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { dateNow } from '#/shared/time/dateNow';
import { cryptoCard3DSListQuery } from '../core/api/cryptoCard3DS';
import {
  type CryptoCardMonthlyAnalytics,
  cryptoCardTransactionListQuery,
  cryptoCardTransactionMonthlyAnalyticsQuery,
} from '../core/api/cryptoCardTransactions';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { cryptoCardTotalWealth } from './totalWealth';

/** A service may tell of a month only that something was spent in it. */
function hasFigures({ cashback, categories, count, total }: CryptoCardMonthlyAnalytics): boolean {
  // A figure of 0 still counts, since the test is for null and undefined only: a month with a
  // count of 0 and no categories has figures.
  return categories.length > 0 || (cashback ?? count ?? total) != null;
}

export function useCryptoCardSpendAnalytics() {
  // Without an account there is no id to ask with, so the query is skipped.
  const accountId = useCryptoCardAccount().account?.accountId;
  const { data, isError, isLoading, refetch } = useQuery(
    accountId ? cryptoCardTransactionMonthlyAnalyticsQuery({ accountId }) : queryConfigSkip(),
  );
  const now = dateNow();
  // An entry without a year is taken as this year's. Months in the data start at 1 but getMonth()
  // starts at 0, so in March, where it gives 2, the entry with month 3 matches.
  const thisYear = now.getFullYear();
  // East of Greenwich a month begins some hours before the exchange's does.
  const currentMonthAnalytics = data?.find(
    ({ month, year = thisYear }) => month === now.getMonth() + 1 && year === thisYear,
  );
  // The loading state and refetch are passed on so that the result can stand in a list of queries,
  // as the waiting view and useCryptoCardWidgets use it.
  return {
    currentMonthAnalytics,
    isError,
    isLoading,
    refetch,
    showSpendAnalytics: currentMonthAnalytics !== undefined && hasFigures(currentMonthAnalytics),
    transactionAnalytics: data,
  };
}

export function useCryptoCardWealthQueries() {
  // Callers destructure by position: balances first, rates second.
  return [useQueryRealtime(balanceTotalQuery()), useQuery(currencyRatesQuery())] as const;
}

/** All that the user holds, by asset and by wallet; nothing while that is unknown. */
export function useCryptoCardTotalWealth() {
  const [{ data: balances }, { data: rates }] = useCryptoCardWealthQueries();
  // Both must be there, as balances without rates can't be valued.
  return balances && rates && cryptoCardTotalWealth(balances, rates);
}

export function useCryptoCardAutoInvestPlans() {
  return useQueryInfinite(autoInvestPlansQuery({ statuses: PlansFilter.Ongoing }));
}

/** Whether none of the widgets' data is still in its first load. */
export function useCryptoCardWidgets(): { allWidgetsLoaded: boolean } {
  const accountId = useCryptoCardAccount().account?.accountId;
  const analytics = useCryptoCardSpendAnalytics();
  const plans = useCryptoCardAutoInvestPlans();
  const wealth = useCryptoCardWealthQueries();
  const requests = useQuery(cryptoCard3DSListQuery());
  // The fallback id only gives the query a string; enabled keeps it from running without an
  // account.
  const transactions = useQueryInfinite(
    cryptoCardTransactionListQuery({ accountId: accountId ?? '' }),
    { enabled: Boolean(accountId) },
  );
  const sources = [analytics, plans, ...wealth, requests, transactions];
  // A source that isn't loading doesn't hold the others back, with or without data, so each widget
  // can show its own failure.
  return { allWidgetsLoaded: !sources.some(({ isLoading }) => isLoading) };
}
