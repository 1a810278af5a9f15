import { BarColumns } from '../bars/Columns';
import { studyMake } from './studyMake';

/** Closing prices 10, 11, 12, 11, 10, 12; each bar reaches one above and one below its close. */
const bars = [10, 11, 12, 11, 10, 12].map((close, index) => ({
  timestamp: index,
  open: close,
  high: close + 1,
  low: close - 1,
  close,
  volume: 2,
}));

function last(name: string, inputs: Record<string, number>): number[] {
  const list = Object.entries(inputs).map(([id, value]) => ({ id, value }));
  const study = studyMake({ name, pane: 0, inputs: list, overrides: {} })!;
  return study
    .plots(new BarColumns().read(bars))
    .flatMap((plot) => ('values' in plot ? [Number(plot.values.at(-1)!.toFixed(4))] : []));
}

test.each([
  // The average of 10 and 12, and a deviation of 1 to either side, twice.
  ['Bollinger Bands', { in_0: 2, in_1: 2 }, [13, 11, 9]],
  ['Donchian Channels', { in_0: 3 }, [13, 11, 9]],
  // Begins at 10.5, then moves two thirds of the way to each price.
  ['Moving Average Exponential', { length: 2 }, [11.463]],
  // The same, but half of the way.
  ['Smoothed Moving Average', { in_0: 2 }, [11.2813]],
  ['Commodity Channel Index', { in_0: 3 }, [100]],
  // A change of 2 at a volume of 2.
  ["Elder's Force Index", { in_0: 1 }, [4]],
  // Gains of 1.125 on average, losses of 0.375.
  ['Relative Strength Index', { length: 2 }, [75]],
  // 12 lies three quarters up from 9 to 13.
  ['Stochastic', { in_0: 1, in_1: 1, in_2: 3 }, [75, 75]],
])('%s of %j is %j', (name, inputs, expected) => {
  expect(last(name, inputs)).toEqual(expected);
});

test('the columns of the MACD are what lies between its lines', () => {
  const [histogram, macd, signal] = last('MACD', { in_0: 1, in_1: 2, in_2: 2 });
  expect(histogram).toBeCloseTo(macd! - signal!, 3);
});
