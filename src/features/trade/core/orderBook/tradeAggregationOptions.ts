import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  precisionToIncrement,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';

/** The key of the market's own price step. */
export const AGGREGATION_DEFAULT = '0';
const STEPS_COARSE = ['1', '10', '50', '100'];
const MAGNITUDE_MAX = 2;

type TradeAggregationOption = { key: string; label: string };
type AggregationMarket = Pick<MarketMeta, 'isFutures' | 'moneyPrecision' | 'tickSize'>;

/** The decimals of the finest step, and the order of magnitude of the coarsest one. */
function tradeAggregationMeta(
  market: AggregationMarket,
  price: string,
): { maxPrec: number; minPrec: number } {
  const reference = Number(price) / (market.isFutures ? 2 : 1);
  const magnitude = reference > 0 ? Math.floor(Math.log10(reference)) : 0;
  return {
    maxPrec: tradeMarketPricePrecision(market),
    minPrec: Math.min(magnitude, MAGNITUDE_MAX),
  };
}

/** The price steps by which a market's order book can be grouped, finest first. */
export function tradeAggregationOptions(
  market: AggregationMarket,
  price: string,
): TradeAggregationOption[] {
  const { maxPrec, minPrec } = tradeAggregationMeta(market, price);
  const own = precisionToIncrement(maxPrec);
  const steps: string[] = [];
  for (let precision = maxPrec - 1; precision > Math.max(-minPrec, 0); precision -= 1) {
    steps.push(precisionToIncrement(precision));
  }
  steps.push(...STEPS_COARSE.filter((step) => Math.log10(Number(step)) <= minPrec && step !== own));
  return [{ key: AGGREGATION_DEFAULT, label: own }, ...steps.map((key) => ({ key, label: key }))];
}
