import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { precisionToIncrement } from '#/features/markets/core/market/tradePrecision';
import { Decimal } from '#/shared/other/decimal';

/** The depth chart's price step: the power of ten above the market's tick. */
export function tradeDepthChartAggregation({ tickSize }: Pick<MarketMeta, 'tickSize'>): string {
  return precisionToIncrement(-(new Decimal(tickSize).e + 1));
}
