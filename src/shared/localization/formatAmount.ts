import {
  FORMAT_MISSING,
  type FormatNumberOptions,
  type FormatValue,
  formatNumber,
} from './formatNumber';

export type FormatAmountOptions = FormatNumberOptions & {
  /** A ticker such as "USDT" or "EUR". Without it there is nothing to show. */
  currency?: string | null;
  /** Lets the currency's symbol or ticker follow the number. */
  currencyIsShown?: boolean;
};

const symbols: Record<string, string> = { EUR: '€', GBP: '£', TRY: '₺', UAH: '₴', USD: '$' };

export function formatAsSymbol(currency: string): string | undefined {
  return Object.hasOwn(symbols, currency) ? symbols[currency] : undefined;
}

/** "1,234.5", or with `currencyIsShown` "1,234.5 USDT"; "-" without an amount or a currency. */
export function formatAmount(amount: FormatValue, options: FormatAmountOptions): string {
  const { currency, currencyIsShown } = options;
  if (amount === null || amount === undefined || !currency) {
    return FORMAT_MISSING;
  }
  const text = formatNumber(amount, options);
  return currencyIsShown ? `${text} ${formatAsSymbol(currency) ?? currency}` : text;
}
