import {
  SYMBOL_EUR,
  SYMBOL_GBP,
  SYMBOL_TRY,
  SYMBOL_UAH,
  SYMBOL_USD,
} from '#/shared/other/core/constants/appConstants';
import { recordGet } from '#/shared/other/core/recordGet';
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

const symbols: Record<string, string> = {
  EUR: SYMBOL_EUR,
  GBP: SYMBOL_GBP,
  TRY: SYMBOL_TRY,
  UAH: SYMBOL_UAH,
  USD: SYMBOL_USD,
};

export function formatAsSymbol(currency: string): string | undefined {
  return recordGet(symbols, currency);
}

/** "1,234.5", or with `currencyIsShown` "1,234.5 USDT"; "–" without an amount or a currency. */
export function formatAmount(amount: FormatValue, options: FormatAmountOptions): string {
  const { currency, currencyIsShown } = options;
  if (amount === null || amount === undefined || !currency) return FORMAT_MISSING;
  const text = formatNumber(amount, options);
  return currencyIsShown && text !== FORMAT_MISSING
    ? `${text} ${formatAsSymbol(currency) ?? currency}`
    : text;
}

/** "1,234.5 USDT": an amount with its currency. */
export function formatMoney(
  amount: FormatValue,
  currency: string | null | undefined,
  options?: FormatNumberOptions,
): string {
  return formatAmount(amount, { ...options, currency, currencyIsShown: true });
}
