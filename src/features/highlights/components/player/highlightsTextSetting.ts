import type { EnumValue } from '#/shared/other/core/EnumValue';

export const HighlightsTextVariant = {
  Display: 'display',
  Label: 'label',
  Lead: 'lead',
  Row: 'row',
} as const;
export type HighlightsTextVariant = EnumValue<typeof HighlightsTextVariant>;

/** The faces of the story, by their keys in the theme. */
export type HighlightsFont = 'InterMedium' | 'InterSemiBold' | 'MontserratExtraBold';

type TextSetting = { letterSpacing: number; lineHeight: number };

const SETTINGS: Record<HighlightsTextVariant, TextSetting> = {
  [HighlightsTextVariant.Display]: { letterSpacing: -0.04, lineHeight: 1 },
  [HighlightsTextVariant.Label]: { letterSpacing: 0, lineHeight: 1.35 },
  [HighlightsTextVariant.Lead]: { letterSpacing: 0, lineHeight: 1.3 },
  [HighlightsTextVariant.Row]: { letterSpacing: 0, lineHeight: 1.2 },
};

/** As shares of the font size. */
export function highlightsTextSetting(variant: HighlightsTextVariant): TextSetting {
  return SETTINGS[variant];
}

const metricsOf = (font: HighlightsFont) =>
  font === 'MontserratExtraBold'
    ? { ascent: 0.968, descent: 0.251 }
    : { ascent: 0.96875, descent: 0.2412 };

/** The height that a line needs to show every letter whole. */
export function highlightsFontLineHeight(font: HighlightsFont, size: number): number {
  const { ascent, descent } = metricsOf(font);
  return (ascent + descent) * size;
}

// Not used yet: for text that is drawn on a surface, which has no boxes.
/** Where the letters of a line stand that is centred in a box, from the box's top. */
export function highlightsFontBaseline(font: HighlightsFont, size: number, height: number): number {
  return (height - highlightsFontLineHeight(font, size)) / 2 + metricsOf(font).ascent * size;
}

/** A text that breaks a word is set too large. */
export function highlightsTextIsWordBroken(lines: readonly string[]): boolean {
  return lines.slice(0, -1).some((line) => !/[\s-]$/.test(line));
}
