/*
 * Holds the story's fixed colours, a few limits and measures, and the two palettes built from
 * those colours. `highlightsPalette` turns a surface into its palette, which `HighlightsSlide`
 * provides to the views through context. Views that take their colours from there suit both
 * surfaces without asking which one they stand on.
 */
import { HighlightsGoal } from '#/features/highlights/core/api/highlightsEnums';
import { colorRaw, colorWithOpacity } from '#/shared/designSystem/core/theme/color';
import { HighlightsSurface } from './highlightsFrame';

export const HIGHLIGHTS_NUMBER_LETTER_SPACING = -0.06;
export const HIGHLIGHTS_OWN_GOAL_LENGTH_MAX = 60;
export const HIGHLIGHTS_GOALS = [
  HighlightsGoal.Invest,
  HighlightsGoal.Profit,
  HighlightsGoal.Passive,
  HighlightsGoal.Protect,
  HighlightsGoal.Big,
] as const;
/** How far a full tilt of the phone shifts a layer, in design points. */
export const HIGHLIGHTS_TILT_DECOR_SHIFT = 6;
/**
 * Less than the decor's shift, so the two layers move by different amounts: by this measure half a
 * tilt is 2 design points here and 3 for decor.
 */
export const HIGHLIGHTS_TILT_SNOW_SHIFT = 4;

export const HIGHLIGHTS_COLOR_DARK = colorRaw(15, 12, 28);
const HIGHLIGHTS_COLOR_DARK_GLOW = colorRaw(36, 30, 74);
export const HIGHLIGHTS_COLOR_LIME = colorRaw(221, 242, 24);
export const HIGHLIGHTS_COLOR_LIME_GLOW = colorRaw(238, 251, 106);
export const HIGHLIGHTS_COLOR_WHITE = colorRaw(255, 255, 255);
export const HIGHLIGHTS_COLOR_BLACK = colorRaw(0, 0, 0);
export const HIGHLIGHTS_COLOR_WRONG = colorRaw(255, 92, 92);

const COLOR_MUTED = colorRaw(152, 150, 171);

/**
 * These four give a base colour at an opacity from 0 to 1, so a change of the base colour reaches
 * its faint tones as well.
 */
const dark = (opacity: number) => colorWithOpacity(HIGHLIGHTS_COLOR_DARK, opacity);
const lime = (opacity: number) => colorWithOpacity(HIGHLIGHTS_COLOR_LIME, opacity);
const white = (opacity: number) => colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, opacity);
const black = (opacity: number) => colorWithOpacity(HIGHLIGHTS_COLOR_BLACK, opacity);

/** In design points. */
export type HighlightsShadow = { blur: number; color: string; offsetY: number };

/**
 * This object also defines the type of a palette: a key added here has to be added to the neon one
 * before the code compiles. The cast on `decorShadows` makes the list read-only for whoever gets
 * the palette.
 */
const PALETTE_DARK = {
  accent: HIGHLIGHTS_COLOR_LIME,
  background: HIGHLIGHTS_COLOR_DARK,
  backgroundGlow: HIGHLIGHTS_COLOR_DARK_GLOW,
  caption: COLOR_MUTED,
  card: white(0.06),
  chrome: COLOR_MUTED,
  decorShadows: [
    { blur: 14, color: black(0.55), offsetY: 10 },
    { blur: 22, color: lime(0.18), offsetY: 0 },
  ] as readonly HighlightsShadow[],
  divider: white(0.16),
  iconBackground: lime(0.12),
  iconForeground: HIGHLIGHTS_COLOR_LIME,
  label: white(0.72),
  progress: HIGHLIGHTS_COLOR_WHITE,
  shareShadow: lime(0.3),
  shareText: HIGHLIGHTS_COLOR_DARK,
  shareTrail: HIGHLIGHTS_COLOR_LIME,
  tagBackground: HIGHLIGHTS_COLOR_LIME,
  tagText: HIGHLIGHTS_COLOR_DARK,
  text: HIGHLIGHTS_COLOR_WHITE,
};

export type HighlightsPalette = typeof PALETTE_DARK;

/**
 * Mostly the dark palette turned round: lime becomes the ground, and text and accent become dark.
 * `iconForeground` stays lime on both, so the disc behind it has to be nearly black here, where
 * the dark palette makes do with a faint lime.
 */
const PALETTE_NEON: HighlightsPalette = {
  accent: HIGHLIGHTS_COLOR_DARK,
  background: HIGHLIGHTS_COLOR_LIME,
  backgroundGlow: HIGHLIGHTS_COLOR_LIME_GLOW,
  caption: dark(0.74),
  card: dark(0.06),
  chrome: dark(0.5),
  decorShadows: [
    { blur: 16, color: dark(0.28), offsetY: 14 },
    { blur: 3, color: dark(0.25), offsetY: 2 },
  ],
  divider: dark(0.2),
  iconBackground: colorRaw(11, 11, 13),
  iconForeground: HIGHLIGHTS_COLOR_LIME,
  label: dark(0.74),
  progress: HIGHLIGHTS_COLOR_DARK,
  shareShadow: dark(0.25),
  shareText: HIGHLIGHTS_COLOR_WHITE,
  shareTrail: dark(0.3),
  tagBackground: HIGHLIGHTS_COLOR_DARK,
  tagText: HIGHLIGHTS_COLOR_LIME,
  text: HIGHLIGHTS_COLOR_DARK,
};

const PALETTES: Record<HighlightsSurface, HighlightsPalette> = {
  [HighlightsSurface.Dark]: PALETTE_DARK,
  [HighlightsSurface.Neon]: PALETTE_NEON,
};

/**
 * Hands out the same object for the same surface, so the palette context keeps its value when a
 * slide renders again and its readers aren't rendered on that account.
 */
export function highlightsPalette(surface: HighlightsSurface): HighlightsPalette {
  return PALETTES[surface];
}
