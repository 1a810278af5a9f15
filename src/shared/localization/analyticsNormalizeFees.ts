import { Decimal } from '#/shared/other/decimal';
import type { FormatValue } from './formatNumber';

/** A fee's ratio as a number of percent: "0.001" gives "0.1". */
export function analyticsNormalizeFees(fee: FormatValue): string {
  return new Decimal(fee).times(100).toFixed();
}
