import { textInsetTabular, textWidthTabular } from '#/platform/textWrite';
import { fontFamilyWithFallback } from '#/shared/designSystem/core/theme/fontFamilyWithFallback';
import { formatNumber } from '#/shared/localization/formatNumber';
import { Decimal } from '#/shared/other/decimal';
import { type HighlightsLayout, highlightsStatLayout } from '../components/player/highlightsFrame';
import { HIGHLIGHTS_NUMBER_LETTER_SPACING } from '../components/player/highlightsLook';

const THOUSAND = 1000;
const SUFFIXES = ['K', 'M', 'B', 'T'];

/** "999.5", "1K", "1.3K", "1M". */
export function highlightsFormatNumber(value: Decimal.Value): string {
  const amount = new Decimal(value);
  if (amount.lt(THOUSAND)) return formatNumber(amount, { prec: 2 });
  let divided = amount;
  let rounded = amount;
  let divisions = 0;
  do {
    divided = divided.div(THOUSAND);
    rounded = divided.toDecimalPlaces(1, Decimal.ROUND_HALF_UP);
    divisions += 1;
  } while (rounded.gte(THOUSAND) && divisions < SUFFIXES.length);
  return `${rounded.toFixed()}${SUFFIXES[divisions - 1]}`;
}

/** Whether an amount still says something once it is cut to two decimals. */
export function highlightsValueIsShown(value: Decimal.Value | null | undefined): boolean {
  return value !== null && value !== undefined && new Decimal(value).gte('0.01');
}

/** 0.125 is "12.5". */
export function highlightsPercent(ratio: Decimal.Value): string {
  return new Decimal(ratio).times(100).toFixed();
}

const COUNT_STEPS = 120;
const COUNTED = /^(\D*)(\d[\d,]*(?:\.\d+)?)([^\d,]*)$/;

/** What a number shows on its way up from zero; a text without one number stays as it is. */
export function highlightsCountText(text: string, share: number): string {
  const match = COUNTED.exec(text);
  if (!match || share >= 1) return text;
  const [, prefix, number = '', suffix] = match;
  const prec = number.split('.')[1]?.length ?? 0;
  const value = new Decimal(number.replaceAll(',', ''))
    .times(Math.max(0, share))
    .toDecimalPlaces(prec, Decimal.ROUND_HALF_UP);
  return `${prefix}${formatNumber(value, { exact: true, prec })}${suffix}`;
}

type HighlightsCount = {
  texts: string[];
  /** The first step that shows the final text. */
  landStep: number;
};

export function highlightsCountMake(text: string): HighlightsCount {
  const texts = Array.from({ length: COUNT_STEPS + 1 }, (_, step) =>
    highlightsCountText(text, step / COUNT_STEPS),
  );
  return { texts, landStep: texts.indexOf(text) };
}

/** A leading plus is smaller than its number. */
export const HIGHLIGHTS_NUMBER_PLUS_SIZE = 0.6;
const PLUS_GAP = 0.03;
const MEASURED_SIZE = 100;
const WEIGHT = 800;

/** Measures the big numbers in em. */
export type HighlightsNumberFonts = {
  widthOf: (text: string) => number;
  /** How far within the text's box its first figure begins. */
  insetOf: (text: string) => number;
};

/** `typeface` must have been loaded. */
export function highlightsNumberFonts(typeface: string): HighlightsNumberFonts {
  const widths = new Map<string, number>();
  const family = fontFamilyWithFallback(typeface);
  const face = { family, size: MEASURED_SIZE, weight: WEIGHT };
  return {
    insetOf: (text) => textInsetTabular(text.charAt(0), face) / MEASURED_SIZE,
    widthOf: (text) => {
      const known = widths.get(text);
      if (known !== undefined) return known;
      const width =
        textWidthTabular(text, {
          ...face,
          letterSpacing: HIGHLIGHTS_NUMBER_LETTER_SPACING * MEASURED_SIZE,
        }) / MEASURED_SIZE;
      widths.set(text, width);
      return width;
    },
  };
}

/** In em. */
export function highlightsNumberWidth(
  text: string,
  hasPlus: boolean,
  fonts: HighlightsNumberFonts,
): number {
  const plus = hasPlus ? (fonts.widthOf('+') + PLUS_GAP) * HIGHLIGHTS_NUMBER_PLUS_SIZE : 0;
  return plus + fonts.widthOf(text);
}

function baseSizeOf(length: number): number {
  if (length <= 3) return 240;
  return length <= 5 ? 180 : 132;
}

/** The size in design points at which a big number fills its slide and still fits. */
export function highlightsNumberSize(
  text: string,
  hasPlus: boolean,
  fonts: HighlightsNumberFonts,
  layout: HighlightsLayout,
  baseSize = baseSizeOf(text.length + (hasPlus ? 1 : 0)),
): number {
  const { numberScale, numberWidthMax } = highlightsStatLayout(layout);
  const size = Math.round(baseSize * numberScale);
  const width = highlightsNumberWidth(text, hasPlus, fonts) * size;
  return width <= numberWidthMax ? size : Math.floor((size * numberWidthMax) / width);
}
