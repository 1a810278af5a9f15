import { Decimal } from '#/shared/other/decimal';

/** A fee's ratio as a number of percent: "0.001" gives "0.1". */
export function analyticsNormalizeFees(fee: Decimal.Value): string {
  return Decimal.mul(fee, 100).toFixed();
}
