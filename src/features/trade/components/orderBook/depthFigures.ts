import { createContext } from 'react';
import { PixelRatio } from 'react-native';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';

/** How the figures of a whole order book are written, so that its columns stay even. */
export type DepthFigures = {
  /** The most characters that an amount takes. */
  amountLength: number;
  fontSize: number;
};

/** Rows are no taller, however large the user reads. */
const DRAWN_SIZE_MAX = 18;
const FONT_SIZE = 14;
/** "0.0012", "12.34K": amounts say enough with these, so beyond them the type becomes smaller. */
const AMOUNT_LENGTH_MIN = 6;

const WHOLE: DepthFigures = { amountLength: Number.POSITIVE_INFINITY, fontSize: FONT_SIZE };

export const DepthFiguresContext = createContext(WHOLE);

/** `characterWidth` is that of the browser's text size; in this font a character is half as wide as high. */
export function depthFiguresFit(
  room: number,
  characterWidth: number,
  priceLength: number,
): DepthFigures {
  // The book's width isn't known yet.
  if (room <= 0) return WHOLE;
  const drawnMax = Math.min(characterWidth, DRAWN_SIZE_MAX / 2);
  const free = Math.floor(room / drawnMax) - priceLength - 1;
  const amountLength = Math.max(free, AMOUNT_LENGTH_MIN);
  // Some browsers draw every letter on whole pixels: what doesn't fill one would grow into the gap.
  const pixel = 1 / PixelRatio.get();
  const fitting = Math.floor(room / (priceLength + 1 + amountLength) / pixel) * pixel;
  const drawn = Math.min(drawnMax, fitting);
  return { amountLength, fontSize: (FONT_SIZE * drawn) / characterWidth };
}

/** Leaves out decimals until the amount has room, but never makes nothing of it. */
export function depthAmountFormat(amount: string, prec: number, length: number): string {
  const text = abbreviateNumber(amount, { exact: true, prec });
  const surplus = text.length - length;
  if (surplus <= 0) return text;
  const decimals = /\.(\d+)/.exec(text)?.[1]?.length ?? 0;
  const short = abbreviateNumber(amount, { exact: true, prec: Math.max(decimals - surplus, 0) });
  if (/[1-9]/.test(short) || !/[1-9]/.test(text)) return short;
  return `<0.${'1'.padStart(length - '<0.'.length, '0')}`;
}
