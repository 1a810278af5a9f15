import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainSpendable } from './balanceMain';
import { balanceMainQuery } from './balanceMainQuery';

/** How much of a currency the main balance has to spend. */
export function useBalanceSpendable(ticker: string) {
  return useQueryRealtime(balanceMainQuery(), {
    select: (balances) => balanceMainSpendable(balances[ticker]),
  });
}
