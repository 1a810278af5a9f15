import { BalanceViewType } from '#/features/balance/core/balanceView';
import { useCurrencyBalance } from '#/features/balance/core/useCurrencyBalance';
import { Decimal } from '#/shared/other/decimal';

/** What everything but the bots' funds is worth in `ticker`; nothing while that can't be told. */
export function useCurrencyPortfolioBalance(ticker: string): number | undefined {
  const total = useCurrencyBalance(BalanceViewType.Total, ticker).balance;
  const bots = useCurrencyBalance(BalanceViewType.Bots, ticker).balance;
  return total === undefined ? undefined : Decimal.sub(total, bots ?? 0).toNumber();
}
