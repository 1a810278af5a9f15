import type { Decimal } from '#/shared/other/decimal';

/** An amount as a plain number, for comparisons and drawing; never for arithmetic on money. */
export function toNumber(value: string | number | Decimal): number {
  return Number(value);
}
