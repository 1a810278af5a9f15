import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { Decimal } from '#/shared/other/decimal';

/** Tells what a conversion can take of a currency, main and spot together; nothing until known. */
export function useConvertBalances(): ((ticker: string) => Decimal) | undefined {
  const { data: main } = useQueryRealtime(balanceMainQuery());
  const { data: spot } = useQueryRealtime(balanceSpotQuery());
  if (!main || !spot) return undefined;
  return (ticker) => Decimal.add(balanceMainSpendable(main[ticker]), spot[ticker]?.available ?? 0);
}
