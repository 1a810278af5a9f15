/*
 * Names the four forms of a chart order and picks one by the market's mode and the order's kind.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The forms of the chart's order; each keeps what the user entered under its own name. */
export const TradeChartOrderFormKind = {
  LimitCollateral: 'TradeChartOrderLimitCollateral',
  LimitSpot: 'TradeChartOrderLimitSpot',
  MarketCollateral: 'TradeChartOrderMarketCollateral',
  MarketSpot: 'TradeChartOrderMarketSpot',
} as const;
/**
 * The union of the four texts above, so a new form needs only an entry there.
 */
export type TradeChartOrderFormKind = EnumValue<typeof TradeChartOrderFormKind>;

export function tradeChartOrderFormKind(
  mode: TradeMode,
  isMarket: boolean,
): TradeChartOrderFormKind {
  const { LimitCollateral, LimitSpot, MarketCollateral, MarketSpot } = TradeChartOrderFormKind;
  if (mode === TradeMode.Spot) return isMarket ? MarketSpot : LimitSpot;
  // Any mode other than spot ends up here and gets a collateral form.
  return isMarket ? MarketCollateral : LimitCollateral;
}
