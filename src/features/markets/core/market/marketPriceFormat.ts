import { type FormatAmountOptions, formatAmount } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { MarketMeta } from './MarketMeta';
import { tradeMarketPricePrecision } from './tradePrecision';

type PriceMarket = Pick<MarketMeta, 'moneyPrecision' | 'moneyTicker' | 'tickSize'>;
type PriceOptions = Pick<FormatAmountOptions, 'currencyIsShown' | 'exact' | 'sign'>;

/** A price to the last decimal of its market: those of cheap ones have more than amounts do. */
export function marketPriceFormat(
  price: FormatValue,
  market: PriceMarket,
  options: PriceOptions = {},
): string {
  const prec = tradeMarketPricePrecision(market);
  return formatAmount(price, { ...options, currency: market.moneyTicker, prec });
}

/** Beyond the market's own: with them, an amount times its average price is what was paid. */
const AVERAGE_DECIMALS = 2;

/** What several deals cost on average, to the market's last decimal or as far beyond as it goes. */
export function marketAverageFormat(
  price: FormatValue,
  market: PriceMarket,
  options: Omit<PriceOptions, 'exact'> = {},
): string {
  const least = tradeMarketPricePrecision(market);
  const shown = convertDecimal(price)?.toDecimalPlaces(
    least + AVERAGE_DECIMALS,
    Decimal.ROUND_HALF_UP,
  );
  const prec = Math.max(least, shown?.decimalPlaces() ?? 0);
  return formatAmount(shown, { ...options, currency: market.moneyTicker, exact: true, prec });
}
