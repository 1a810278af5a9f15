// Not used yet: for plain numbers that are rounded to a step.
import { Decimal } from '#/shared/other/decimal';

/** Rounds a number down to the next lower multiple of `mod`, free of binary fractions' errors. */
export function roundNumber(value: number, { mod }: { mod: number; round: 'down' }): number {
  if (!Number.isFinite(value)) return value;
  return new Decimal(value).div(mod).floor().mul(mod).toNumber();
}
