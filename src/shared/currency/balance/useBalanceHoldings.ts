/*
 * Reads the main, spot and collateral balances and returns a lookup over all three, so one set of
 * subscriptions can serve a whole list of tickers. A balance without data is passed on as
 * undefined.
 */
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceCollateralQuery } from './balanceCollateralQuery';
import { balanceMainQuery } from './balanceMainQuery';
import { type BalanceHoldings, balanceHoldingsMake } from './balancePayer';
import { balanceSpotQuery } from './balanceSpotQuery';

/** Tells what each balance can give of a currency. */
export function useBalanceHoldings(
  options: { enabled?: boolean } = {},
): (ticker: string) => BalanceHoldings {
  const main = useQueryRealtime(balanceMainQuery(), options).data;
  const spot = useQueryRealtime(balanceSpotQuery(), options).data;
  const collateral = useQueryRealtime(balanceCollateralQuery(), options).data;
  return (ticker) => balanceHoldingsMake(ticker, { collateral, main, spot });
}
