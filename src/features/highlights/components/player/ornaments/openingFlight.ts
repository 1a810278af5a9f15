import { colorWithOpacity } from '#/shared/designSystem/core/theme/color';
import { HIGHLIGHTS_COLOR_LIME } from '../highlightsLook';
import type { HighlightsCometInk, HighlightsCometOptions } from '../tree/highlightsComet';

/** Milliseconds: the flight until the screen is covered, and the leave with its wait. */
export const HIGHLIGHTS_OPENING_FLOOD_MS = 640;
export const HIGHLIGHTS_OPENING_HOLD_MS = 90;
export const HIGHLIGHTS_OPENING_LEAVE_MS = 560;
/** Into the leave behind a flash, when hardly anything of it is left. */
export const HIGHLIGHTS_OPENING_RELEASE_MS = 400;
export const HIGHLIGHTS_OPENING_STEPS = 170;

/** Thin at first; at the end far wider than any screen. */
export const HIGHLIGHTS_OPENING_SURGE: HighlightsCometOptions = {
  halfWidthAt: (share) => 8 + (Math.max(0, share - 0.2) / 0.8) ** 1.7 * 900,
  seed: 21,
  specks: 160,
  starScale: 2.2,
};

export const HIGHLIGHTS_OPENING_INK: HighlightsCometInk = {
  blend: 'source-over',
  body: HIGHLIGHTS_COLOR_LIME,
  core: HIGHLIGHTS_COLOR_LIME,
  bloom: [
    HIGHLIGHTS_COLOR_LIME,
    colorWithOpacity(HIGHLIGHTS_COLOR_LIME, 0.45),
    colorWithOpacity(HIGHLIGHTS_COLOR_LIME, 0),
  ],
};

/** How far the comet's head has flown: it starts slowly. */
export function highlightsOpeningReach(flood: number): number {
  return flood < 1 ? flood ** 1.5 : 0;
}

/** The opacity of the white flash. */
export function highlightsOpeningFlash(leave: number): number {
  return (1 - leave) ** 2;
}

/** Out of the tapped point, up in a loop over it and out of the frame on the right. */
export function highlightsOpeningPath(x: number, y: number): string {
  return [
    `M ${x} ${y}`,
    `C ${x + 90} ${y - 4} ${x + 170} ${y - 16} ${x + 234} ${y - 36}`,
    `C 470 ${y - 108} 500 ${y - 292} 330 ${y - 352}`,
    `C 120 ${y - 422} -90 ${y - 212} 40 ${y + 28}`,
    `C 150 ${y + 228} 430 ${y + 268} 560 ${y + 88}`,
  ].join(' ');
}
