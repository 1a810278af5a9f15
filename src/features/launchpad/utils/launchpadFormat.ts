/*
 * Formats launchpad amounts and prices, with the stable coin as the usual currency.
 */
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { formatMoney } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { formatRate } from '#/shared/localization/formatRate';
import type { LaunchpadProject } from '../core/launchpadRecords';

/** With its ticker, which is the stable coin's unless another is given. */
export function launchpadAmountFormat(amount: FormatValue, currency = CURRENCY_STABLE): string {
  return formatMoney(amount, currency);
}

/**
 * Reads as the cost of one token: for a token `ABC` it gives `1 ABC = ` and then the rate in the
 * stable coin.
 */
export function launchpadPriceFormat(price: Pick<LaunchpadProject, 'distributionPrice' | 'token'>) {
  return `1 ${price.token} = ${formatRate(price.distributionPrice, CURRENCY_STABLE)}`;
}
