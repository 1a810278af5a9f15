import { Decimal as Base } from 'decimal.js';

/** Money arithmetic of the exchange: 50 digits, towards zero, never in exponent notation. */
export const Decimal = Base.clone({
  precision: 50,
  rounding: Base.ROUND_DOWN,
  toExpNeg: -51,
  toExpPos: 51,
});
export type Decimal = Base;
