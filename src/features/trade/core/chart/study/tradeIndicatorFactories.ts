/*
 * Turns the settings of each indicator into the studies that the chart page draws. A factory picks
 * the study's name and pane, passes the numbers as inputs and maps the setting lines to the
 * study's own plot names. Most indicators become one study; those with four lines become one study
 * for each visible line. The table at the end joins indicators to factories.
 */
import { colorToHex, getTheme } from '#/shared/designSystem';
import { Pane, type TradeChartStudy } from '../bridge/TradeChartStudy';
import { TradeIndicator } from '../TradeIndicator';
import type { TradeIndicatorSettings } from '../TradeIndicatorSettings';
import {
  maybeToHex,
  overridesMake,
  type PartialSettings,
  TradeIndicatorFields,
} from './tradeIndicatorFields';

type Settings<Indicator extends TradeIndicator> = PartialSettings<
  TradeIndicatorSettings[Indicator]
>;

/**
 * Ids come from the position: `inputs(20, 2)` gives in_0 = 20 and in_1 = 2. The order of the
 * arguments is therefore part of the meaning, and swapping two swaps the values without any type
 * error.
 */
function inputs(...values: number[]): TradeChartStudy['inputs'] {
  return values.map((value, index) => ({ id: `in_${index}`, value }));
}

function bollFactory(settings: Settings<'boll'>): TradeChartStudy[] {
  const fields = new TradeIndicatorFields(TradeIndicator.Boll, settings);
  return [
    {
      name: 'Bollinger Bands',
      pane: Pane.Main,
      inputs: inputs(fields.number('length'), fields.number('mult')),
      overrides: overridesMake({
        ...fields.line('lower', 'lower'),
        ...fields.line('median', 'median'),
        ...fields.line('background', 'plots background', 'visible'),
        ...fields.line('upper', 'upper'),
      }),
    },
  ];
}

function cciFactory(settings: Settings<'cci'>): TradeChartStudy[] {
  const fields = new TradeIndicatorFields(TradeIndicator.Cci, settings);
  return [
    {
      name: 'Commodity Channel Index',
      pane: Pane.Sub,
      inputs: inputs(fields.number('length')),
      overrides: overridesMake({
        ...fields.line('background', 'hlines background', 'visible'),
        ...fields.limits(),
        ...fields.line('cci', 'plot'),
      }),
    },
  ];
}

/**
 * The middle line is called 'basis' by this study, while Bollinger Bands call it 'median'; the
 * setting is 'median' in both.
 */
function dcFactory(settings: Settings<'dc'>): TradeChartStudy[] {
  const fields = new TradeIndicatorFields(TradeIndicator.Dc, settings);
  return [
    {
      name: 'Donchian Channels',
      pane: Pane.Main,
      inputs: inputs(fields.number('length')),
      overrides: overridesMake({
        ...fields.line('median', 'basis'),
        ...fields.line('lower', 'lower'),
        ...fields.line('background', 'plots background', 'visible'),
        ...fields.line('upper', 'upper'),
      }),
    },
  ];
}

/**
 * This order is also the order of the studies, whatever order the settings have their keys in.
 */
const LINES = ['line1', 'line2', 'line3', 'line4'] as const;

/** One study for each line that is shown. */
function linesFactory(
  indicator: TradeIndicator,
  settings: Settings<'ema'>,
  study: Pick<TradeChartStudy, 'name' | 'pane'> & { input: string },
): TradeChartStudy[] {
  const fields = new TradeIndicatorFields(indicator, settings);
  const { input, name, pane } = study;
  // A hidden or missing line makes no study at all, so the result may be empty. With the default
  // settings the EMA gives three studies, of 7, 25 and 99.
  return LINES.filter((line) => settings[line]?.visible).map((line) => ({
    name,
    pane,
    inputs: [{ id: input, value: fields.number(line, 'line1') }],
    overrides: overridesMake({ 'plot.color': maybeToHex(settings[line]?.color) }),
  }));
}

/**
 * The id of the period's input belongs to the study: 'in_0' here and for the SMA, 'length' for the
 * EMA and the RSI.
 */
function efiFactory(settings: Settings<'efi'>): TradeChartStudy[] {
  const study = { name: "Elder's Force Index", pane: Pane.Sub, input: 'in_0' };
  return linesFactory(TradeIndicator.Efi, settings, study);
}

function emaFactory(settings: Settings<'ema'>): TradeChartStudy[] {
  const study = { name: 'Moving Average Exponential', pane: Pane.Main, input: 'length' };
  return linesFactory(TradeIndicator.Ema, settings, study);
}

/**
 * The signal setting is used twice: its value is the third input, after the fast and slow periods,
 * and it is also a line with a colour.
 */
function macdFactory(settings: Settings<'macd'>): TradeChartStudy[] {
  const fields = new TradeIndicatorFields(TradeIndicator.Macd, settings);
  // The histogram's colours come from the theme at the time of the call, so studies made before a
  // theme change keep the old ones.
  const { color } = getTheme();
  return [
    {
      name: 'MACD',
      pane: Pane.Sub,
      inputs: inputs(fields.number('fast'), fields.number('slow'), fields.number('signal')),
      overrides: overridesMake({
        'histogram.color.0': color.candleBuy,
        'histogram.color.1': color.accentGreenA40,
        'histogram.color.2': color.accentRedA40,
        'histogram.color.3': color.candleSell,
        'histogram.display': settings.histogram?.visible,
        ...fields.line('macd', 'macd'),
        ...fields.line('signal', 'signal'),
      }),
    },
  ];
}

function rsiFactory(settings: Settings<'rsi'>): TradeChartStudy[] {
  const study = { name: 'Relative Strength Index', pane: Pane.Sub, input: 'length' };
  return linesFactory(TradeIndicator.Rsi, settings, study);
}

function smaFactory(settings: Settings<'sma'>): TradeChartStudy[] {
  const study = { name: 'Smoothed Moving Average', pane: Pane.Main, input: 'in_0' };
  return linesFactory(TradeIndicator.Sma, settings, study);
}

/**
 * The defaults become in_0 = 1 for %K, in_1 = 3 for %D and in_2 = 14 for the length, which comes
 * last here although it comes first in other studies.
 */
function stochFactory(settings: Settings<'stoch'>): TradeChartStudy[] {
  const fields = new TradeIndicatorFields(TradeIndicator.Stoch, settings);
  return [
    {
      name: 'Stochastic',
      pane: Pane.Sub,
      inputs: inputs(fields.number('%K'), fields.number('%D'), fields.number('length')),
      overrides: overridesMake({
        ...fields.line('%D', '%D'),
        ...fields.line('%K', '%K'),
        ...fields.limits(),
      }),
    },
  ];
}

/**
 * The two lengths come before the two smoothings, and K before D: 14, 14, 3, 3 with the defaults.
 */
export function stochRsiFactory(settings: Settings<'stochRsi'>): TradeChartStudy[] {
  const fields = new TradeIndicatorFields(TradeIndicator.StochRsi, settings);
  // A hidden line is drawn fully transparent, so the study and its other line stay. Only an
  // explicit false hides it; a missing setting counts as visible.
  const transparency = (line: 'smoothD' | 'smoothK') =>
    settings[line]?.visible === false ? 100 : 0;
  return [
    {
      name: 'Stochastic RSI',
      pane: Pane.Sub,
      inputs: inputs(
        fields.number('lengthRSI'),
        fields.number('lengthStoch'),
        fields.number('smoothK'),
        fields.number('smoothD'),
      ),
      overrides: overridesMake({
        '%D.color': maybeToHex(settings.smoothD?.color),
        '%D.transparency': transparency('smoothD'),
        '%K.color': maybeToHex(settings.smoothK?.color),
        '%K.transparency': transparency('smoothK'),
        ...fields.limits(),
      }),
    },
  ];
}

/**
 * Takes no settings and has no inputs. Colour 0 is the sell colour and colour 1 the buy colour.
 * They are converted to hex here because these overrides don't pass through `overridesMake`.
 */
function volumeFactory(): TradeChartStudy[] {
  const { color } = getTheme();
  return [
    {
      name: 'volume',
      pane: Pane.Sub,
      overrides: {
        'volume.color.0': colorToHex(color.candleSell),
        'volume.color.1': colorToHex(color.candleBuy),
        'volume.plottype': 'columns',
        'volume.transparency': 60,
        'volume ma.visible': 0,
      },
    },
  ];
}

/** What makes each indicator's studies of its settings. */
export const tradeIndicatorFactories: {
  /**
   * The mapped type demands a factory for every indicator and gives each one its own settings
   * type, so a new indicator doesn't compile until it has an entry here.
   */
  [Indicator in TradeIndicator]: (settings: Settings<Indicator>) => TradeChartStudy[];
} = {
  boll: bollFactory,
  cci: cciFactory,
  dc: dcFactory,
  efi: efiFactory,
  ema: emaFactory,
  macd: macdFactory,
  rsi: rsiFactory,
  sma: smaFactory,
  stoch: stochFactory,
  stochRsi: stochRsiFactory,
  volume: volumeFactory,
};
