import { Decimal } from '#/shared/other/decimal';
import type { MarketMeta } from '../market/MarketMeta';
import { precisionToIncrement } from '../order/tradePrecision';

/** The depth chart's price step: the power of ten above the market's tick. */
export function tradeDepthChartAggregation({ tickSize }: Pick<MarketMeta, 'tickSize'>): string {
  return precisionToIncrement(-(new Decimal(tickSize).e + 1));
}
