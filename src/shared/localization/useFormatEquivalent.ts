import { use } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_BTC, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { type CurrencyRates, currencyRatesGet } from '#/shared/currency/core/currencyRatesGet';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { Decimal } from '#/shared/other/decimal';
import { EquivalentCurrencyContext } from './EquivalentCurrencyContext';
import { type FormatAmountOptions, formatAmount } from './formatAmount';
import { FORMAT_MISSING, type FormatValue, formatAbout } from './formatNumber';

type FormatEquivalent = {
  /** What the amount of `options.currency` is worth in the target currency, as text. */
  formatAsEquivalent: (amount: FormatValue, options: FormatAmountOptions) => string;
  /** The same for a second line, as "≈ 12.50 €"; nothing where that says nothing new of this ticker. */
  equivalentText: (amount: FormatValue, ticker: string) => string | undefined;
  /** Whether such a line says anything new for amounts of this ticker. */
  equivalentShouldShow: (ticker: string) => boolean;
  /** Price of one unit of the ticker in the target currency; 0 while no rate is known. */
  equivalentGetRate: (ticker: string) => number;
};

/** Formats amounts as their worth in `currency`, or in what the app tells worths in by default. */
export function useFormatEquivalent(currency?: string | null): FormatEquivalent {
  const { data: rates } = useQuery(currencyRatesQuery());
  const usual = use(EquivalentCurrencyContext);
  return formatEquivalentMake(rates, currency ?? usual ?? CURRENCY_STABLE);
}

export function formatEquivalentMake(
  rates: CurrencyRates | undefined,
  target: string,
): FormatEquivalent {
  const equivalentGetRate = (ticker: string) => currencyRatesGet(rates, ticker, target);
  const equivalentShouldShow = (ticker: string) =>
    ticker !== target && equivalentGetRate(ticker) > 0;
  const formatAsEquivalent = (amount: FormatValue, options: FormatAmountOptions) => {
    const ticker = options.currency ?? '';
    const isMissing = amount === null || amount === undefined || amount === '';
    if (isMissing || equivalentGetRate(ticker) === 0) return FORMAT_MISSING;
    const money = { prec: target === CURRENCY_BTC ? 8 : 2, exact: true };
    const rateOut = target === CURRENCY_STABLE ? 1 : rates?.[target];
    const worth = ticker === target ? amount : worthOf(amount, rates?.[ticker], rateOut);
    return formatAmount(worth, { ...money, ...options, currency: target });
  };
  return {
    equivalentGetRate,
    equivalentShouldShow,
    equivalentText: (amount, ticker) =>
      equivalentShouldShow(ticker)
        ? formatAbout(formatAsEquivalent(amount, { currency: ticker, currencyIsShown: true }))
        : undefined,
    formatAsEquivalent,
  };
}

/** Not by way of the rate between the two: a rounded one would cost a cent. */
function worthOf(amount: Decimal.Value, rateIn: Decimal.Value = 0, rateOut: Decimal.Value = 1) {
  return new Decimal(amount).times(rateIn).dividedBy(rateOut);
}
