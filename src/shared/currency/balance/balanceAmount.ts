import { Decimal } from '#/shared/other/decimal';

const DUST = 0.00000001;
const PLACES = 8;
const PLACES_MIN = 2;

export function isZeroBalance(value: string | number | null | undefined): boolean {
  return value == null || Math.abs(Number(value)) < DUST;
}

export function hasBalance(value: string | number | null | undefined): boolean {
  return !isZeroBalance(value);
}

/** At most 8 decimal places, rounded towards zero, and at least 2. */
export function balanceAmountCut(value: string | number): string {
  const amount = new Decimal(value).toDecimalPlaces(PLACES, Decimal.ROUND_DOWN);
  return amount.decimalPlaces() > PLACES_MIN ? amount.toFixed() : amount.toFixed(PLACES_MIN);
}

/** The cut amount, or nothing when nothing is locked. */
export function balanceLockedCut(value: string | number | null | undefined): string | undefined {
  return value == null || isZeroBalance(value) ? undefined : balanceAmountCut(value);
}
