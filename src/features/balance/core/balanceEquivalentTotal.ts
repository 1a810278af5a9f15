import { DEMO_TOKENS } from '#/features/trade/core/DEMO_TOKENS';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import { Decimal } from '#/shared/other/decimal';

/** What the amount is worth in `currency`: nothing without a rate, and nothing for play money. */
export function balanceEquivalent(
  amount: Decimal.Value,
  ticker: string,
  rates: CurrencyRates | undefined,
  currency: string = CURRENCY_STABLE,
): Decimal {
  if (!rates || DEMO_TOKENS.has(ticker)) return new Decimal(0);
  if (ticker === currency) return new Decimal(amount);
  const worth = Decimal.mul(amount, rates[ticker] ?? 0);
  if (currency === CURRENCY_STABLE) return worth;
  const rateOut = new Decimal(rates[currency] ?? 0);
  return rateOut.isZero() ? rateOut : worth.dividedBy(rateOut);
}

/** One column of the balances, summed over all currencies in `currency`. */
export function balanceEquivalentTotal<Field extends string>(
  balances: Record<string, { [Column in Field]?: string | null }>,
  rates: CurrencyRates | undefined,
  field: Field,
  currency: string,
): Decimal {
  return Object.entries(balances).reduce(
    (sum, [ticker, entry]) =>
      sum.plus(balanceEquivalent(entry[field] ?? 0, ticker, rates, currency)),
    new Decimal(0),
  );
}
