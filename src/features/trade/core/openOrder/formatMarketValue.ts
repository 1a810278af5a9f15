import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
  tradePrecisionExact,
} from '#/features/markets/core/market/tradePrecision';
import { type FormatAmountOptions, formatAmount } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, type FormatValue } from '#/shared/localization/formatNumber';

type FormatMarketValueOptions = Omit<
  FormatAmountOptions,
  'currency' | 'currencyIsShown' | 'prec'
> & {
  market: MarketMeta | null | undefined;
  /** Amounts are in base currency ("stock"), prices and totals in quote currency ("money"). */
  side: 'stock' | 'money';
  /** By the decimals that the market has, instead of those of its step. */
  byPrecision?: boolean;
  withTicker?: boolean;
};

function sideOf(market: MarketMeta, side: 'stock' | 'money') {
  return side === 'stock'
    ? {
        currency: market.stockTicker,
        precision: market.stockPrecision,
        stepPrecision: tradeMarketAmountPrecision(market),
      }
    : {
        currency: market.moneyTicker,
        precision: market.moneyPrecision,
        stepPrecision: tradeMarketPricePrecision(market),
      };
}

/** An amount or a price as its market writes it; "-" without a market. */
export function formatMarketValue(
  value: FormatValue,
  { market, side, byPrecision = false, withTicker = false, ...options }: FormatMarketValueOptions,
): string {
  if (!market) return FORMAT_MISSING;

  const { currency, precision, stepPrecision } = sideOf(market, side);
  const isExact = options.exact && value !== null && value !== undefined;
  const precisionWanted = isExact
    ? tradePrecisionExact(value, precision, stepPrecision)
    : precision;
  return formatAmount(value, {
    ...options,
    currency,
    currencyIsShown: withTicker,
    prec: byPrecision ? precisionWanted : stepPrecision,
  });
}
