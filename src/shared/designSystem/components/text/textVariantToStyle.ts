/*
 * Turns the name of a text variant into a style. The table holds one row per variant, with colour
 * and font as names that are looked up in the theme only when a style is made. The line height can
 * be read without a theme, for code that has to measure before it draws.
 */
import type { TextStyle } from 'react-native';
import type { ThemeColorName } from '../../core/theme/designSystemColor';
import type { FontKey } from '../../core/theme/font';
import type { Theme } from '../../core/theme/theme';

/**
 * The order matters: rows are read by position, and swapping the two sizes would still pass the
 * type check. A row with `textTransform` has to give a letter spacing too.
 */
type VariantRow = [
  color: ThemeColorName,
  font: FontKey,
  fontSize: number,
  lineHeight: number,
  letterSpacing?: number,
  textTransform?: 'uppercase',
];

/**
 * Letter spacing is an absolute length, not a share: -1.6 at size 40 is 4% of it, so it has to
 * change along with the size.
 */
const variants = {
  h1: ['textHead', 'InterSemiBold', 32, 36],
  h2: ['textHead', 'InterSemiBold', 24, 32],
  h3: ['textHead', 'InterSemiBold', 20, 28],
  h4: ['textHead', 'InterSemiBold', 16, 22],
  h5: ['textHead', 'InterSemiBold', 14, 20],
  'h1-marketing': ['textHead', 'MontserratExtraBold', 40, 44, -1.6, 'uppercase'],
  'h2-marketing': ['textHead', 'InterSemiBold', 40, 40, -1.6],
  'h3-marketing': ['textHead', 'InterSemiBold', 28, 28, -1.12],
  'h4-marketing': ['textHead', 'InterSemiBold', 20, 20, -0.4],
  'h5-marketing': ['textHead', 'InterSemiBold', 18, 18, -0.36],
  body: ['text', 'InterRegular', 14, 22],
  'body-l': ['text', 'InterRegular', 16, 24],
  'body-s': ['text', 'InterRegular', 12, 18],
  'body-xs': ['text', 'InterRegular', 10, 14],
  accent: ['textHead', 'InterSemiBold', 20, 28],
  'accent-l': ['textHead', 'InterSemiBold', 24, 32],
  'accent-s': ['textHead', 'InterSemiBold', 16, 22],
  'accent-xl': ['textHead', 'InterSemiBold', 40, 48],
  banner: ['textHead', 'MontserratExtraBold', 20, 24, -0.8, 'uppercase'],
  'banner-big': ['textHead', 'MontserratExtraBold', 32, 36, -1.28, 'uppercase'],
} as const satisfies Record<string, VariantRow>;

export type TextVariant = keyof typeof variants;

type TextVariantStyle = TextStyle & {
  color: string;
  fontFamily: string;
  fontSize: number;
  lineHeight: number;
};

export function textVariantToStyle(variant: TextVariant, theme: Theme): TextVariantStyle {
  // The wider type lets the last two places be read from rows that don't have them.
  const row: VariantRow = variants[variant];
  const [color, font, fontSize, lineHeight, letterSpacing, textTransform] = row;
  return {
    color: theme.color[color],
    fontFamily: theme.font[font],
    fontSize,
    lineHeight,
    ...(letterSpacing !== undefined && { letterSpacing }),
    ...(textTransform && { textTransform }),
  };
}

export function textLineHeight(variant: TextVariant): number {
  return variants[variant][3];
}
