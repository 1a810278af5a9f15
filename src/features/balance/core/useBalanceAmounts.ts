import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balancesMap } from '#/shared/currency/balance/balancesMap';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import type { BalanceViewType } from './balanceView';

/** One view of the live balances, as currency lists take it; no data without a view. */
export function useBalanceAmounts(view: BalanceViewType | undefined) {
  const { data } = useQueryRealtime(balanceTotalQuery(), { enabled: view !== undefined });
  return { data: view && data && balancesMap(data, (entry) => ({ amount: entry[view] })) };
}
