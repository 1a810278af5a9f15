import { formatAmount } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';

export function borrowAmountFormat(amount: FormatValue, ticker: string): string {
  return formatAmount(amount, { currency: ticker, currencyIsShown: true });
}

export function borrowTimeFormat(seconds: number): string {
  return dateFormat(dateFromSeconds(seconds));
}
