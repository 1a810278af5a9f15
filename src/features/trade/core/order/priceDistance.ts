import { Decimal } from '#/shared/other/decimal';

/** How far a price is from another, in percent with two decimals; above zero is a gain. */
export function getPercentFromAbs(
  value: Decimal.Value,
  base: Decimal.Value,
  /** 1 for a buy or a long position, −1 for a sell or a short one. */
  direction: 1 | -1,
): Decimal {
  return new Decimal(value)
    .minus(base)
    .times(direction)
    .div(base)
    .times(100)
    .toDecimalPlaces(2, direction === 1 ? Decimal.ROUND_HALF_UP : Decimal.ROUND_HALF_DOWN);
}

/** The price so many percent away from another. */
export function getAbsFromPercent(
  percent: Decimal.Value,
  base: Decimal.Value,
  direction: 1 | -1,
): Decimal {
  return new Decimal(percent).div(100).times(base).times(direction).plus(base);
}
