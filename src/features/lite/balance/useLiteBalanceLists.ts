/*
 * Joins balances, rates and, for the breakdown by type, fixed investments into the lists that the
 * balance breakdowns show. The list hooks answer undefined both while a source is loading and
 * after it has failed, so a caller needs useLiteBalanceFailure, which reads the same queries, to
 * tell the two apart.
 */
import { BalanceViewType } from '#/features/balance/core/balanceView';
import { earnFixedInvestmentsQuery } from '#/features/earn/core/api/earnFixedInvestments';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { useLiteDisplayCurrency } from '../core/useLiteDisplayCurrency';
import {
  type LiteBalanceCurrencyList,
  LiteBalanceTab,
  type LiteBalanceTypeList,
  liteBalanceCurrencyListMake,
  liteBalanceTypeListMake,
} from './liteBalanceLists';

/** Nothing until all its sources are there. */
export function useLiteBalanceTypeList(): LiteBalanceTypeList | undefined {
  const balances = useQueryRealtime(balanceTotalQuery()).data;
  const rates = useQuery(currencyRatesQuery()).data;
  const fixedInvestments = useQuery(earnFixedInvestmentsQuery()).data;
  const currency = useLiteDisplayCurrency();
  // The display currency is passed on as it is and isn't waited for.
  return balances && rates && fixedInvestments
    ? liteBalanceTypeListMake(balances, rates, fixedInvestments, currency)
    : undefined;
}

/** Nothing until both its sources are there. */
export function useLiteBalanceCurrencyList(
  field: BalanceViewType = BalanceViewType.Total,
): LiteBalanceCurrencyList | undefined {
  const balances = useQueryRealtime(balanceTotalQuery()).data;
  const rates = useQuery(currencyRatesQuery()).data;
  return balances && rates ? liteBalanceCurrencyListMake(balances, rates, field) : undefined;
}

/** Whether a breakdown has to do without one of its sources, and the way to ask for it again. */
export function useLiteBalanceFailure(tab: LiteBalanceTab) {
  const balances = useQueryRealtime(balanceTotalQuery());
  const rates = useQuery(currencyRatesQuery());
  const investments = useQuery(earnFixedInvestmentsQuery());
  // Investments count only for the tab that is built from them, so their failure leaves the other
  // breakdown alone.
  const sources = [balances, rates, ...(tab === LiteBalanceTab.Type ? [investments] : [])];
  // A source that still has data isn't counted, even if its last request failed: the list can be
  // made from what is there.
  const failed = sources.filter(({ data, isError }) => !data && isError);
  return {
    isFailed: failed.length > 0,
    // Sources that have loaded aren't asked again. With nothing failed this resolves at once to an
    // empty array.
    retry: () => Promise.all(failed.map((source) => source.refetch())),
  };
}
