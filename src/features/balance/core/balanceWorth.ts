/*
 * Values each holding by its rate, sorts the holdings by that worth and can add the worths up.
 */
import type { BalanceTotal } from '#/shared/currency/balance/balanceTotal';
import { type CurrencyRates, currencyRatesGet } from '#/shared/currency/core/currencyRatesGet';
import { Decimal } from '#/shared/other/decimal';

/**
 * `total` is the amount in the currency itself, `worth` is that amount times the rate.
 */
export type BalanceWorthEntry = { ticker: string; total: string; worth: Decimal };

/** What the user owns, with its worth in the region's stable coin, the most valuable first. */
export function balanceWorthList(
  balances: BalanceTotal,
  rates: CurrencyRates | undefined,
): BalanceWorthEntry[] {
  // The filter looks at the amount, not at the worth, so a holding with a worth of 0 stays and
  // comes after those worth more.
  return Object.entries(balances)
    .map(([ticker, { total }]) => ({
      ticker,
      total,
      worth: new Decimal(total).times(currencyRatesGet(rates, ticker)),
    }))
    .filter(({ total }) => !new Decimal(total).isZero())
    .sort((a, b) => b.worth.cmp(a.worth));
}

/**
 * Adds as decimals, so no digits are lost to floating point; an empty list gives 0.
 */
export function balanceWorthSum(entries: readonly BalanceWorthEntry[]): Decimal {
  return entries.reduce((sum, { worth }) => sum.plus(worth), new Decimal(0));
}
