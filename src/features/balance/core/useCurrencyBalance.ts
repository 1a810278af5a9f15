import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { balanceEquivalentTotal } from './balanceEquivalentTotal';
import type { BalanceViewType } from './balanceView';

type CurrencyBalance = {
  /** For display only. Nothing while it loads, after a failure and while it is unavailable. */
  balance: number | undefined;
  hasFailed: boolean;
  isLoading: boolean;
  /** The exchange can't tell this column at the moment. */
  isUnavailable: boolean;
};

/** What one view of the live balances is worth in `currency`. */
export function useCurrencyBalance(field: BalanceViewType, currency: string): CurrencyBalance {
  const total = useQueryRealtime(balanceTotalQuery());
  const rates = useQuery(currencyRatesQuery());
  const isLoading = [total, rates].some(({ isPending }) => isPending);
  const isUnavailable = Object.values(total.data ?? {}).some((entry) => entry[field] === null);
  const balance =
    total.data && rates.data && !isUnavailable
      ? balanceEquivalentTotal(total.data, rates.data, field, currency).toNumber()
      : undefined;
  const hasFailed = balance === undefined && !isLoading && !isUnavailable;
  return { balance, hasFailed, isLoading, isUnavailable };
}
