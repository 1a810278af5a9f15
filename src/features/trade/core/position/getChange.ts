// Not used yet: for views of a position that show how far its price has come.
import { Decimal } from '#/shared/other/decimal';

type Value = string | number | null | undefined;

/**
 * The change from one value to another in percent: 0 while one of them is missing, null when there
 * is no such figure, since the change begins at zero.
 */
export function getChange(base: Value, value: Value): number | null {
  if (!base || !value) return 0;
  if (Number.isNaN(Number(base)) || Number.isNaN(Number(value))) return 0;
  if (Number(base) === 0) return null;
  return new Decimal(value).minus(base).div(base).times(100).toNumber();
}
