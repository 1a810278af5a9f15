import { Decimal as Base } from 'decimal.js';

/**
 * What is missing, or can't be read, is unknown: it stays so in every sum, compares with nothing, and is
 * shown as "–". Never write `?? 0` for it.
 */
function DecimalOrUnknown(this: { constructor: unknown }, value?: Base.Value | null) {
  if (!(this instanceof Base)) return new Decimal(value);
  try {
    Base.call(this, value ?? Number.NaN);
  } catch {
    Base.call(this, Number.NaN);
  }
  // Results are made by the constructor of what they come from.
  this.constructor = DecimalOrUnknown;
  return undefined;
}

type Constructor = typeof Base & (new (value?: Base.Value | null) => Base);

/**
 * The arithmetic of every amount in the app: 50 significant digits, cut towards zero, plain
 * notation from 10⁻⁵⁰ to 10⁵⁰. The library's own range limits stay untouched: lowering them
 * would turn large amounts into infinity.
 */
export const Decimal = Object.assign(DecimalOrUnknown, Base) as unknown as Constructor;
export type Decimal = Base;
export declare namespace Decimal {
  export type Value = Base.Value;
  export type Rounding = Base.Rounding;
}

Decimal.prototype = Base.prototype;
Decimal.set({ precision: 50, rounding: Decimal.ROUND_DOWN, toExpNeg: -51, toExpPos: 51 });
