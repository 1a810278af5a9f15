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
import type { LevelPlot, LinePlot, Plot, Study } from './Study';

/** A study's settings, read by the names that the app gives them. */
class Settings {
  constructor(private readonly study: TradeChartStudy) {}

  /** A period. An empty field arrives as 0, which nothing can be computed with. */
  length(id: string): number {
    return Math.max(1, Math.round(this.number(id)));
  }

  number(id: string): number {
    return this.study.inputs?.find((input) => input.id === id)?.value ?? 0;
  }

  /** Grey where the user's colour is missing. */
  color(part: string): string {
    return String(this.study.overrides[`${part}.color`] ?? '#8a93a6');
  }

  colorAt(key: string): string {
    return String(this.study.overrides[key]);
  }

  opacity(part: string): number {
    return 1 - Number(this.study.overrides[`${part}.transparency`] ?? 0) / 100;
  }

  shows(part: string): boolean {
    const { overrides } = this.study;
    return (
      (overrides[`${part}.display`] ?? overrides[`${part}.visible`] ?? true) !== false &&
      overrides[`${part}.transparency`] !== 100
    );
  }

  line(part: string, values: Float64Array): LinePlot[] {
    return this.shows(part) ? [{ kind: 'line', values, color: this.color(part) }] : [];
  }

  level(part: string): LevelPlot[] {
    const value = Number(this.study.overrides[`${part}.value`]);
    return this.shows(part) && !Number.isNaN(value)
      ? [{ kind: 'level', value, color: this.color(part) }]
      : [];
  }

  levels(background?: string): Plot[] {
    const [lower, upper] = [this.level('lowerlimit'), this.level('upperlimit')];
    const strip =
      background && this.shows(background) && lower[0] && upper[0]
        ? [
            {
              kind: 'strip' as const,
              from: lower[0].value,
              to: upper[0].value,
              color: this.color(background),
            },
          ]
        : [];
    return [...strip, ...lower, ...upper];
  }
}

type Kind = Omit<Study, 'plots'> & {
  /** Inputs that the legend shows. */
  params: string[];
  plots: (columns: Columns, settings: Settings) => Plot[];
};

function channel(
  settings: Settings,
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

const KINDS: Record<string, Kind> = {
  'Bollinger Bands': {
    pane: null,
    title: 'BOLL',
    unit: 'price',
    params: ['in_0', 'in_1'],
    plots: ({ close }, settings) => {
      const length = settings.length('in_0');
      const middle = simpleAverage(close, length);
      const deviation = spread(close, middle, length, 'square');
      const away = (factor: number) =>
        middle.map((value, index) => value + deviation[index]! * factor);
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
        const isGrowing = histogram[index]! >= (histogram[index - 1] ?? 0);
        return (histogram[index]! >= 0 ? 0 : 2) + (isGrowing ? 0 : 1);
      };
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
    title: 'Vol',
    unit: 'amount',
    params: [],
    plots: ({ close, open, volume }, settings) =>
      settings.shows('volume')
        ? [
            {
              kind: 'columns',
              values: volume,
              colors: [settings.colorAt('volume.color.0'), settings.colorAt('volume.color.1')],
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
  const settings = new Settings(study);
  const params = kind.params.map((id) => settings.number(id)).join(', ');
  return {
    pane: kind.pane,
    title: params ? `${kind.title} ${params}` : kind.title,
    unit: kind.unit,
    plots: (columns) => kind.plots(columns, settings),
  };
}
