// Not used yet: for lines of the chart that tell the profit at their price.
import { Decimal } from '#/shared/other/decimal';

/** What a move of so many percent is worth on an amount. */
export function getPnl(amount: Decimal.Value, percent: Decimal.Value | null | undefined): Decimal {
  if (percent === null || percent === undefined) return new Decimal(0);
  return new Decimal(amount).abs().times(percent).div(100);
}
