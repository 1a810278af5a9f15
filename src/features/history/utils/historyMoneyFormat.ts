import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketAverageFormat } from '#/features/markets/core/market/marketPriceFormat';
import { formatMoney } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { formatRate } from '#/shared/localization/formatRate';

/** Enough for every price. */
const PRICE_DECIMALS = 18;

/** A price as it was: it came in its market's decimals, and lists wait for no market's record. */
export function historyPriceFormat(price: FormatValue, currency: string | undefined): string {
  return formatMoney(price, currency, { prec: PRICE_DECIMALS });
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
