import { formatMoney } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';

/** Money currencies of which a hundredth is too much to leave out. */
const DEAR_CURRENCIES = new Set(['BTC', 'ETH']);

/** An investment, a value or a profit. */
export function botMoneyFormat(amount: FormatValue, currency: string, { sign = false } = {}) {
  const digits = DEAR_CURRENCIES.has(currency) ? { prec: 8 } : { exact: true, prec: 2 };
  return formatMoney(amount, currency, { sign, ...digits });
}

/** A price, or an amount that counts to its last digit. */
export function botAmountFormat(amount: FormatValue, currency: string): string {
  return formatMoney(amount, currency, { prec: 12 });
}
