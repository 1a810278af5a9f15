/*
 * Joins the live balances and the live rates into one list of worths. A failure is reported only
 * while there are no balances, and retry asks for the balances again.
 */
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { useCurrencyRatesLive } from '#/shared/currency/core/useCurrencyRatesLive';
import { balanceWorthList } from './balanceWorth';

/** The live balances with their worth; no entries until both are known. */
export function useBalanceWorth() {
  const { data: balances, isError, refetch } = useQueryRealtime(balanceTotalQuery());
  const { data: rates } = useCurrencyRatesLive();
  return {
    entries: balances && rates ? balanceWorthList(balances, rates) : undefined,
    isFailed: !balances && isError,
    retry: refetch,
  };
}
