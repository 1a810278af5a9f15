import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketAverageFormat } from '#/features/markets/core/market/marketPriceFormat';
import { formatAmount } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { formatRate } from '#/shared/localization/formatRate';

/** Enough for every price. */
const PRICE_DECIMALS = 18;

/** An amount of money, and its currency. */
export function historyMoneyFormat(
  value: FormatValue,
  currency: string | undefined,
  options: { sign?: boolean } = {},
): string {
  return formatAmount(value, { ...options, currency, currencyIsShown: true });
}

/** A price as it was: it came in its market's decimals, and lists wait for no market's record. */
export function historyPriceFormat(price: FormatValue, currency: string | undefined): string {
  return formatAmount(price, { currency, currencyIsShown: true, prec: PRICE_DECIMALS });
}

/** Of several deals; the market may be gone. */
export function historyAverageFormat(
  price: FormatValue,
  market: MarketMeta | undefined,
  { currency = '', sign = false }: { currency?: string; sign?: boolean },
): string {
  return market
    ? marketAverageFormat(price, market, { currencyIsShown: true, sign })
    : formatRate(price, currency, { sign });
}
