/*
 * The settings an indicator has where none are stored for it. Numbers are kept as strings here,
 * and the study factories ask for them as numbers. Small helpers build the lines, and the
 * indicators with four lines share one pattern that differs only in periods and in how many lines
 * are shown.
 */
import type {
  TradeIndicatorFourLines,
  TradeIndicatorLine,
  TradeIndicatorSettings,
  TradeIndicatorValuedLine,
} from './TradeIndicatorSettings';

const AMBER = '#F5A623';
const BLUE = '#3D8BFD';
const PINK = '#E055B0';
const TEAL = '#1FB6A6';
const GREY = '#8A93A6';
/**
 * The same blue with an alpha of 1A, 26 of 255 or about a tenth, so that a filled band doesn't
 * hide what lies under it.
 */
const BLUE_VEIL = '#3D8BFD1A';

function line(color: string, visible = true): TradeIndicatorLine {
  return { color, visible };
}

function valued(value: string, color: string, visible = true): TradeIndicatorValuedLine {
  return { color, value, visible };
}

/** The first of the lines are shown, the others wait with sensible periods. */
function fourLines(
  periods: [string, string, string, string],
  shown: number,
): TradeIndicatorFourLines {
  // `shown` counts from the first line: with 3, the EMA shows 7, 25 and 99, while 200 keeps its
  // period and colour but is hidden.
  return {
    line1: valued(periods[0], AMBER, shown > 0),
    line2: valued(periods[1], PINK, shown > 1),
    line3: valued(periods[2], BLUE, shown > 2),
    line4: valued(periods[3], TEAL, shown > 3),
  };
}

/**
 * The keys are the names by which the factories look fields up, such as '%K' or 'lengthRSI', so
 * both sides must be renamed together.
 */
export const defaultIndicatorSettings: TradeIndicatorSettings = {
  boll: {
    background: line(BLUE_VEIL),
    length: { value: '20' },
    lower: line(TEAL),
    median: line(AMBER),
    mult: { value: '2' },
    upper: line(PINK),
  },
  cci: {
    background: line(BLUE_VEIL),
    cci: line(BLUE),
    length: { value: '20' },
    lowerlimit: valued('-100', GREY),
    upperlimit: valued('100', GREY),
  },
  dc: {
    background: line(BLUE_VEIL),
    length: { value: '20' },
    lower: line(TEAL),
    median: line(AMBER),
    upper: line(PINK),
  },
  efi: fourLines(['13', '21', '34', '55'], 1),
  ema: fourLines(['7', '25', '99', '200'], 3),
  macd: {
    fast: { value: '12' },
    histogram: { visible: true },
    macd: line(BLUE),
    signal: valued('9', AMBER),
    slow: { value: '26' },
  },
  rsi: fourLines(['14', '6', '12', '24'], 1),
  sma: fourLines(['7', '25', '99', '200'], 3),
  stoch: {
    '%D': valued('3', AMBER),
    '%K': valued('1', BLUE),
    length: { value: '14' },
    lowerlimit: valued('20', GREY),
    upperlimit: valued('80', GREY),
  },
  stochRsi: {
    lengthRSI: { value: '14' },
    lengthStoch: { value: '14' },
    lowerlimit: valued('20', GREY),
    smoothD: valued('3', AMBER),
    smoothK: valued('3', BLUE),
    upperlimit: valued('80', GREY),
  },
  volume: {},
};
