import { Decimal } from 'decimal.js';

/**
 * The arithmetic of every amount in the app: 50 significant digits, cut towards zero, plain
 * notation from 10⁻⁵⁰ to 10⁵⁰. The library's own range limits stay untouched: lowering them
 * would turn large amounts into infinity.
 */
Decimal.set({ precision: 50, rounding: Decimal.ROUND_DOWN, toExpNeg: -51, toExpPos: 51 });

export { Decimal };
