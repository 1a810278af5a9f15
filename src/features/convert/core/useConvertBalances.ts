import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceHoldingsMake } from '#/shared/currency/balance/balancePayer';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { Decimal } from '#/shared/other/decimal';
import type { ConvertBalance } from './convertBalance';

/**
 * Tells what a conversion can take of a currency, main and spot together; nothing until known.
 * What is paid from one balance alone names it.
 */
export function useConvertBalances(
  only?: ConvertBalance,
): ((ticker: string) => Decimal) | undefined {
  const { data: main } = useQueryRealtime(balanceMainQuery());
  const { data: spot } = useQueryRealtime(balanceSpotQuery());
  if (!main || !spot) return undefined;
  return (ticker) => {
    const held = balanceHoldingsMake(ticker, { main, spot });
    return only ? new Decimal(held[only] ?? 0) : Decimal.add(held.main ?? 0, held.spot ?? 0);
  };
}
