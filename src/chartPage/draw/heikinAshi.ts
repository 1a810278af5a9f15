/*
 * Computes averaged prices into new arrays and leaves the given ones unchanged, while time and
 * volume stay shared with the input.
 */
import type { Columns } from '../bars/Columns';

/** Averaged candles: each opens in the middle of the one before it, so trends stand out. */
export function heikinAshi(columns: Columns): Columns {
  const { length, open, high, low, close } = columns;
  const result: Columns = {
    ...columns,
    open: new Float64Array(length),
    high: new Float64Array(length),
    low: new Float64Array(length),
    close: new Float64Array(length),
  };
  for (let index = 0; index < length; index++) {
    const end = (open[index]! + high[index]! + low[index]! + close[index]!) / 4;
    // Builds on the averaged bar before, not the raw one, so the loop must run from the very first
    // bar, even when few are visible.
    const start = index
      ? (result.open[index - 1]! + result.close[index - 1]!) / 2
      : (open[index]! + close[index]!) / 2;
    result.open[index] = start;
    result.close[index] = end;
    result.high[index] = Math.max(high[index]!, start, end);
    result.low[index] = Math.min(low[index]!, start, end);
  }
  return result;
}
