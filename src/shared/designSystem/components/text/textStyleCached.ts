import { StyleSheet, type TextStyle } from 'react-native';
import { fontsInstall } from '#/platform/fonts';
import { colorResolve, type Font, fontResolve } from '../../core/theme/colorResolve';
import { fontFamilyWithFallback } from '../../core/theme/fontFamilyWithFallback';
import type { Color, Theme } from '../../core/theme/theme';
import { type TextVariant, textVariantToStyle } from './textVariantToStyle';

/** The letter spacing of figures of equal width, as a share of the font size. */
const NUMBERS_LETTER_SPACING = -0.045;

function textStyleMake(variant: TextVariant, color: Color, font: Font, theme: Theme): TextStyle {
  const style = textVariantToStyle(variant, theme);
  const isNumbers = font === 'InterNumbers';
  return {
    ...style,
    ...(color && { color: colorResolve(color, theme) }),
    fontFamily: fontFamilyWithFallback(font ? fontResolve(font, theme) : style.fontFamily),
    letterSpacing: isNumbers
      ? Math.round(style.fontSize * NUMBERS_LETTER_SPACING * 1000) / 1000
      : (style.letterSpacing ?? 0),
    ...(isNumbers && { fontVariant: ['tabular-nums'] }),
  };
}

fontsInstall();

const cache = new Map<string, TextStyle>();

/** Texts are in every row of every list, so those that look alike share one style record. */
export function textStyleCached(
  variant: TextVariant,
  color: Color | undefined,
  font: Font | undefined,
  theme: Theme,
): TextStyle {
  const key = `${theme.type}|${variant}|${color ?? ''}|${font ?? ''}`;
  let style = cache.get(key);
  if (!style) {
    style = StyleSheet.create({
      text: textStyleMake(variant, color ?? '', font ?? '', theme),
    }).text;
    cache.set(key, style);
  }
  return style;
}
