/*
 * Compares the spot holdings by their worth at the given rates and returns the ticker of the
 * largest.
 */
import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { type CurrencyRates, currencyRatesGet } from '#/shared/currency/core/currencyRatesGet';
import { Decimal } from '#/shared/other/decimal';

/** The spot holding that is worth most, to be converted into `target`; else the stable coin. */
export function topUpPickMoneyAsset(
  spot: Record<string, { available?: string }> | undefined,
  rates: CurrencyRates | undefined,
  target: string,
): string {
  // Starting at zero worth makes the stable coin the answer when balances are missing or nothing
  // has value.
  let best = { ticker: CURRENCY_STABLE, worth: new Decimal(0) };
  for (const [ticker, { available }] of Object.entries(spot ?? {})) {
    if (ticker === target || DEMO_TOKENS.has(ticker)) continue;
    // A missing or empty amount counts as zero, and so does a negative one.
    const worth = Decimal.max(available || 0, 0).times(currencyRatesGet(rates, ticker));
    // Strictly greater, so the first of two equal holdings stays and one worth nothing never
    // replaces the stable coin.
    if (worth.gt(best.worth)) best = { ticker, worth };
  }
  return best.ticker;
}
