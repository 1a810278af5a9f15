/**
 * Names the font families once, both as constants and as a map whose keys let styles refer to a
 * font without its family name.
 */
export const FONT_INERTA_BOLD = 'Inerta-Bold';
export const FONT_INTER_MEDIUM = 'Inter-Medium';
export const FONT_INTER_NUMBERS = 'Inter-Regular';
export const FONT_INTER_REGULAR = 'Inter-Regular';
export const FONT_INTER_SEMIBOLD = 'Inter-SemiBold';
export const FONT_IOSEVKA = 'Iosevka KX';
export const FONT_MONTSERRAT_EXTRABOLD = 'Montserrat-ExtraBold';

/** `InterNumbers` is the regular face; `Text` gives it figures of equal width. */
export const font = {
  InertaBold: FONT_INERTA_BOLD,
  InterMedium: FONT_INTER_MEDIUM,
  InterNumbers: FONT_INTER_NUMBERS,
  InterRegular: FONT_INTER_REGULAR,
  InterSemiBold: FONT_INTER_SEMIBOLD,
  Iosevka: FONT_IOSEVKA,
  MontserratExtraBold: FONT_MONTSERRAT_EXTRABOLD,
} as const;

/**
 * `fontResolve` looks these keys up and passes other texts through as family names.
 */
export type FontKey = keyof typeof font;
