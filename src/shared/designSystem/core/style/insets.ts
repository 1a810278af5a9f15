export type EdgeInsets = { top: number; right: number; bottom: number; left: number };

/** How far the content of a screen keeps from each edge, and the device's own safe area. */
export type Insets = EdgeInsets & { safeArea: EdgeInsets };

const ZERO: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

export const INSETS_ZERO: Insets = { ...ZERO, safeArea: ZERO };

export const SCREEN_PADDING_TOP = 16;
export const SCREEN_PADDING_LEFT = 16;
export const SCREEN_PADDING_RIGHT = 16;
export const SCREEN_PADDING_BOTTOM = 16;
/** The gap kept beyond a cut-out or a gesture bar. */
export const SCREEN_INSET_MIN = 8;
export const SCREEN_TOP_SECTION_PADDING_BOTTOM = 15;
export const SCREEN_PADDING_HORIZONTAL_TOTAL = SCREEN_PADDING_LEFT + SCREEN_PADDING_RIGHT;

export function screenInsetFromSafeArea(padding: number, safeArea: number): number {
  return safeArea <= 0 ? padding : Math.max(padding, safeArea + SCREEN_INSET_MIN);
}

export function screenInsetTopWithoutHeader(top: number): number {
  return Math.max(SCREEN_PADDING_TOP, top + SCREEN_INSET_MIN);
}
