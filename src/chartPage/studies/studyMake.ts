/*
 * Turns a study's name and settings into plots that a pane can draw. `studyMake` finds the entry
 * in `KINDS`, wraps the settings and returns a `Study` whose `plots` keeps hold of both. When bars
 * are passed to it, the entry reads its lengths from the settings, runs the formulas and hands the
 * resulting arrays back to the settings, which drop hidden parts. Plots are returned in drawing
 * order, so bands and levels come before the lines that cross them.
 */
import type { TradeChartStudy } from '#/features/trade/core/chart/bridge/TradeChartStudy';
import type { Columns } from '../bars/Columns';
import { exponentialAverage, extreme, simpleAverage, smoothedAverage, spread } from './averages';
import {
  commodityChannel,
  convergence,
  forceIndex,
  relativeStrength,
  stochastic,
} from './oscillators';
import type { Plot, Study } from './Study';
import { StudySettings } from './StudySettings';

/**
 * A study before its settings are known: `plots` takes them as a second argument, which
 * `studyMake` later fills in.
 */
type Kind = Omit<Study, 'plots'> & {
  /** Inputs that the legend shows. */
  params: string[];
  plots: (columns: Columns, settings: StudySettings) => Plot[];
};

/**
 * The band comes first so that the three lines are drawn over it. `middlePart` is the name under
 * which the settings keep the middle line, which differs between studies.
 */
function channel(
  settings: StudySettings,
  { lower, middle, upper }: Record<'lower' | 'middle' | 'upper', Float64Array>,
  middlePart: string,
): Plot[] {
  const band = settings.shows('plots background')
    ? [
        {
          kind: 'band' as const,
          from: lower,
          to: upper,
          color: settings.color('plots background'),
        },
      ]
    : [];
  return [
    ...band,
    ...settings.line('upper', upper),
    ...settings.line(middlePart, middle),
    ...settings.line('lower', lower),
  ];
}

/** Guides that every relative strength index is read by. */
const STRENGTH_LEVELS = [30, 70].map((value) => ({
  kind: 'level' as const,
  value,
  color: '#8a93a680',
}));

/**
 * The keys must equal the names that arrive in `study.name`, and the part names and input ids
 * those in its settings; a part name that matches nothing falls back to shown and grey.
 */
const KINDS: Record<string, Kind> = {
  'Bollinger Bands': {
    pane: null,
    title: 'BOLL',
    unit: 'price',
    params: ['in_0', 'in_1'],
    plots: ({ close }, settings) => {
      const length = settings.length('in_0');
      const middle = simpleAverage(close, length);
      // Takes the same length as the average: a centre is defined only once that many values
      // exist, so the look back never passes the first bar.
      const deviation = spread(close, middle, length, 'square');
      const away = (factor: number) =>
        middle.map((value, index) => value + deviation[index]! * factor);
      // Read with `number`, as `length` would round a factor of 2.5 to 3.
      const factor = settings.number('in_1');
      return channel(settings, { lower: away(-factor), middle, upper: away(factor) }, 'median');
    },
  },
  'Donchian Channels': {
    pane: null,
    title: 'DC',
    unit: 'price',
    params: ['in_0'],
    plots: ({ high, low }, settings) => {
      const length = settings.length('in_0');
      const upper = extreme(high, length, 1);
      const lower = extreme(low, length, -1);
      // With highs of 12, 11, 13 and lows of 10, 9, 11 the limits are 13 and 9, and the middle is
      // 11.
      const middle = upper.map((value, index) => (value + lower[index]!) / 2);
      return channel(settings, { lower, middle, upper }, 'basis');
    },
  },
  'Moving Average Exponential': {
    pane: null,
    title: 'EMA',
    unit: 'price',
    params: ['length'],
    plots: ({ close }, settings) =>
      settings.line('plot', exponentialAverage(close, settings.length('length'))),
  },
  'Smoothed Moving Average': {
    pane: null,
    title: 'SMMA',
    unit: 'price',
    params: ['in_0'],
    plots: ({ close }, settings) =>
      settings.line('plot', smoothedAverage(close, settings.length('in_0'))),
  },
  'Commodity Channel Index': {
    pane: 'cci',
    title: 'CCI',
    unit: 'percent',
    params: ['in_0'],
    plots: (columns, settings) => [
      ...settings.levels('hlines background'),
      ...settings.line('plot', commodityChannel(columns, settings.length('in_0'))),
    ],
  },
  "Elder's Force Index": {
    pane: 'efi',
    title: 'EFI',
    unit: 'amount',
    params: ['in_0'],
    plots: (columns, settings) =>
      settings.line('plot', forceIndex(columns, settings.length('in_0'))),
  },
  MACD: {
    pane: 'macd',
    title: 'MACD',
    unit: 'price',
    params: ['in_0', 'in_1', 'in_2'],
    plots: ({ close }, settings) => {
      const { histogram, macd, signal } = convergence(
        close,
        settings.length('in_0'),
        settings.length('in_1'),
        settings.length('in_2'),
      );
      // Above zero and growing, above and falling, below and growing, below and falling.
      const colorOf = (index: number) => {
        // `?? 0` serves only the very first bar. After a NaN the comparison is false, so the first
        // defined column of a longer warm-up counts as falling.
        const isGrowing = histogram[index]! >= (histogram[index - 1] ?? 0);
        // A value of -2 after -3 is below zero and growing, which gives 2 + 0 and so the third
        // colour.
        return (histogram[index]! >= 0 ? 0 : 2) + (isGrowing ? 0 : 1);
      };
      // The order has to match the numbers that `colorOf` returns.
      const colors = [0, 1, 2, 3].map((index) => settings.colorAt(`histogram.color.${index}`));
      return [
        ...(settings.shows('histogram')
          ? [{ kind: 'columns' as const, values: histogram, colors, colorOf, opacity: 1 }]
          : []),
        ...settings.line('macd', macd),
        ...settings.line('signal', signal),
      ];
    },
  },
  'Relative Strength Index': {
    pane: 'rsi',
    title: 'RSI',
    unit: 'percent',
    params: ['length'],
    plots: ({ close }, settings) => [
      ...STRENGTH_LEVELS,
      ...settings.line('plot', relativeStrength(close, settings.length('length'))),
    ],
  },
  Stochastic: {
    pane: 'stoch',
    title: 'Stoch',
    unit: 'percent',
    params: ['in_2', 'in_0', 'in_1'],
    // `in_2` is the reach of the highest and lowest price, `in_0` smooths the raw values into %K,
    // and `in_1` averages %K into %D. The legend lists them in this same order.
    plots: ({ close, high, low }, settings) => {
      const raw = stochastic(close, high, low, settings.length('in_2'));
      const k = simpleAverage(raw, settings.length('in_0'));
      return [
        ...settings.levels(),
        ...settings.line('%K', k),
        ...settings.line('%D', simpleAverage(k, settings.length('in_1'))),
      ];
    },
  },
  'Stochastic RSI': {
    pane: 'stochRsi',
    title: 'StochRSI',
    unit: 'percent',
    params: ['in_0', 'in_1', 'in_2', 'in_3'],
    plots: ({ close }, settings) => {
      const strength = relativeStrength(close, settings.length('in_0'));
      // The strength stands in for close, high and low alike, so the result tells where it lies
      // within its own recent range. Its NaN at the start are skipped by each later step, which
      // therefore begins a little later than the one before.
      const raw = stochastic(strength, strength, strength, settings.length('in_1'));
      const k = simpleAverage(raw, settings.length('in_2'));
      return [
        ...settings.levels(),
        ...settings.line('%K', k),
        ...settings.line('%D', simpleAverage(k, settings.length('in_3'))),
      ];
    },
  },
  volume: {
    pane: 'volume',
    unit: 'amount',
    params: [],
    plots: ({ close, open, volume }, settings) =>
      settings.shows('volume')
        ? [
            {
              kind: 'columns',
              values: volume,
              colors: [settings.colorAt('volume.color.0'), settings.colorAt('volume.color.1')],
              // A bar that closes where it opened counts as risen and takes the second colour.
              colorOf: (index) => (close[index]! >= open[index]! ? 1 : 0),
              opacity: settings.opacity('volume'),
            },
          ]
        : [],
  },
};

/** The formula and the drawing behind a study's name; null for a name that has none. */
export function studyMake(study: TradeChartStudy): Study | null {
  const kind = KINDS[study.name];
  if (!kind) return null;
  const settings = new StudySettings(study);
  // Shows the inputs as given, not as `length` rounds them: 20 and 2 make "BOLL 20, 2". Volume has
  // no params, so the text is empty and its title stays undefined.
  const params = kind.params.map((id) => settings.number(id)).join(', ');
  return {
    pane: kind.pane,
    title: params ? `${kind.title} ${params}` : kind.title,
    unit: kind.unit,
    // Nothing is computed until bars are passed in, and each call computes all of them afresh.
    plots: (columns) => kind.plots(columns, settings),
  };
}
