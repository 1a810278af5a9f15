import { formatAmount } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';

/** Every digit that there is, and the currency. */
export function historyMoneyFormat(
  value: FormatValue,
  currency: string | undefined,
  options: { sign?: boolean } = {},
): string {
  return formatAmount(value, { ...options, currency, currencyIsShown: true });
}
