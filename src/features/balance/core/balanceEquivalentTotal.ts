import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import { Decimal } from '#/shared/other/decimal';

/** What the amount is worth in the stable coin: nothing without a rate, and nothing for play money. */
export function balanceEquivalent(
  amount: Decimal.Value,
  ticker: string,
  rates: CurrencyRates | undefined,
): Decimal {
  if (!rates || DEMO_TOKENS.has(ticker)) return new Decimal(0);
  return ticker === CURRENCY_STABLE ? new Decimal(amount) : Decimal.mul(amount, rates[ticker] ?? 0);
}

/** Tells a worth in the stable coin in another currency; nothing without a rate. */
export function balanceEquivalentConvert(
  worth: Decimal,
  rates: CurrencyRates,
  currency: string,
): Decimal {
  if (currency === CURRENCY_STABLE) return worth;
  const rate = new Decimal(rates[currency] ?? 0);
  return rate.isZero() ? rate : worth.dividedBy(rate);
}

/** One column of the balances, summed over all currencies in `currency`. */
export function balanceEquivalentTotal<Field extends string>(
  balances: Record<string, { [Column in Field]?: string | null }>,
  rates: CurrencyRates | undefined,
  field: Field,
  currency: string,
): Decimal {
  if (!rates) return new Decimal(0);
  // Without a rate, only what is held in the currency itself can be told.
  if (currency !== CURRENCY_STABLE && !Number(rates[currency])) {
    return new Decimal(balances[currency]?.[field] ?? 0);
  }
  const worths = Object.entries(balances).map(([ticker, entry]) =>
    balanceEquivalent(entry[field] ?? 0, ticker, rates),
  );
  return balanceEquivalentConvert(Decimal.sum(0, ...worths), rates, currency);
}
