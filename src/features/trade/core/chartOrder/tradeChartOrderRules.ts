import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';
import { TradeFormSide } from '../order/TradeFormSide';

/** The unit in which the chart's order is typed: base or quote currency. */
export const TradeChartOrderAmountUnit = {
  Amount: 'amount',
  Total: 'total',
} as const;
export type TradeChartOrderAmountUnit = EnumValue<typeof TradeChartOrderAmountUnit>;

export function tradeChartOrderAmountUnitFlip(
  unit: TradeChartOrderAmountUnit,
): TradeChartOrderAmountUnit {
  return unit === TradeChartOrderAmountUnit.Amount
    ? TradeChartOrderAmountUnit.Total
    : TradeChartOrderAmountUnit.Amount;
}

/** What a price above the market is good for is selling; any other is for buying. */
export function tradeChartOrderSide(
  price: Decimal.Value,
  lastPrice: Decimal.Value | null | undefined,
): typeof TradeFormSide.Buy | typeof TradeFormSide.Sell {
  const isAbove = lastPrice != null && new Decimal(price).greaterThan(lastPrice);
  return isAbove ? TradeFormSide.Sell : TradeFormSide.Buy;
}

/** How far a price is from the last one, in whole hundredths of a percent. */
export function tradeChartOrderDeltaBps(
  price: Decimal.Value,
  lastPrice: Decimal.Value | null | undefined,
): number | null {
  if (lastPrice == null || !new Decimal(lastPrice).greaterThan(0)) return null;
  return new Decimal(price).minus(lastPrice).times(10_000).div(lastPrice).trunc().toNumber();
}
