/*
 * Computes the studies that swing around or between levels, each as arrays with one value per bar
 * of the input. They are built from the moving averages and extremes, which skip the NaN at the
 * start of their input, so one result can be fed into the next. Bars without enough history stay
 * NaN.
 */
import type { Columns } from '../bars/Columns';
import { exponentialAverage, extreme, simpleAverage, smoothedAverage, spread } from './averages';

export function relativeStrength(close: Float64Array, length: number): Float64Array {
  // The first bar has no predecessor, so its change is NaN and both averages begin at the second
  // bar.
  const change = close.map((value, index) => value - close[index - 1]!);
  const gains = smoothedAverage(
    change.map((value) => (Number.isNaN(value) ? value : Math.max(value, 0))),
    length,
  );
  const losses = smoothedAverage(
    change.map((value) => (Number.isNaN(value) ? value : Math.max(-value, 0))),
    length,
  );
  return gains.map((gain, index) => {
    const loss = losses[index]!;
    // Without losses the quotient below would divide by zero: gains alone give 100, no movement at
    // all 50.
    if (loss === 0) return gain === 0 ? 50 : 100;
    return 100 - 100 / (1 + gain / loss);
  });
}

/** Where each value lies between the lowest and the highest of the last ones, in percent. */
export function stochastic(
  values: Float64Array,
  high: Float64Array,
  low: Float64Array,
  length: number,
): Float64Array {
  const top = extreme(high, length, 1);
  const bottom = extreme(low, length, -1);
  return values.map((value, index) => {
    const range = top[index]! - bottom[index]!;
    return range === 0 ? 50 : ((value - bottom[index]!) / range) * 100;
  });
}

export function commodityChannel({ high, low, close }: Columns, length: number): Float64Array {
  const typical = close.map((value, index) => (high[index]! + low[index]! + value) / 3);
  const average = simpleAverage(typical, length);
  const deviation = spread(typical, average, length, 'absolute');
  return typical.map((value, index) => {
    // With typical prices 11, 10 and 12 the average is 11 and the deviation 2/3, so the unit is
    // 0.01 and the last value 100.
    const unit = 0.015 * deviation[index]!;
    return unit === 0 ? 0 : (value - average[index]!) / unit;
  });
}

export function forceIndex({ close, volume }: Columns, length: number): Float64Array {
  const force = close.map((value, index) => (value - close[index - 1]!) * volume[index]!);
  return exponentialAverage(force, length);
}

export function convergence(close: Float64Array, fast: number, slow: number, signal: number) {
  const slowAverage = exponentialAverage(close, slow);
  // Defined only where both averages are, so the signal line starts later still.
  const macd = exponentialAverage(close, fast).map((value, index) => value - slowAverage[index]!);
  const signalLine = exponentialAverage(macd, signal);
  return {
    macd,
    signal: signalLine,
    histogram: macd.map((value, index) => value - signalLine[index]!),
  };
}
