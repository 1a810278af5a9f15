import { Decimal } from '#/shared/other/decimal';
import { type CurrencyCache, currencyCacheTickerFromTrade } from '../core/currencyCache';

type BalanceSpotEntry = {
  available: string;
  /** Held by open orders. */
  freeze: string;
  total: string;
};

export type BalanceSpot = Record<string, BalanceSpotEntry>;

/** Trade ticker to its new balance: the one parameter of "asset.update". */
export type BalanceSpotChanges = Record<string, Pick<BalanceSpotEntry, 'available' | 'freeze'>>;

export function balanceSpotSum(change: BalanceSpotChanges[string]): string {
  return Decimal.add(change.available, change.freeze).toString();
}

/** Lays the changed entries over the others. */
export function balanceSpotApply(
  balances: BalanceSpot,
  changes: BalanceSpotChanges | undefined,
  currencies: CurrencyCache,
): BalanceSpot {
  if (!changes) return balances;
  const next = { ...balances };
  for (const [tradeTicker, change] of Object.entries(changes)) {
    const ticker = currencyCacheTickerFromTrade(currencies, tradeTicker);
    next[ticker] = { ...change, total: balanceSpotSum(change) };
  }
  return next;
}
