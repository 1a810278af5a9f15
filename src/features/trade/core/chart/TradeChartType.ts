import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What the chart area of the trade screen shows. */
export const TradeChartType = {
  Chart: 'chart',
  Depth: 'depth',
  Margin: 'margin',
} as const;
export type TradeChartType = EnumValue<typeof TradeChartType>;

export function tradeChartTypeIsAvailable(
  type: TradeChartType,
  { isFutures }: Pick<MarketMeta, 'isFutures'>,
): boolean {
  return type !== TradeChartType.Margin || isFutures;
}

/** The chosen type, or the chart where the market doesn't have it. */
export function tradeChartTypeResolve(
  type: TradeChartType,
  market: Pick<MarketMeta, 'isFutures'>,
): TradeChartType {
  return tradeChartTypeIsAvailable(type, market) ? type : TradeChartType.Chart;
}
