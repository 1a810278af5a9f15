const BOTTOM_MIN = 16;

/** How far a tab bar that stands as a column keeps from the bottom of the window. */
export function navigationTabBarBottom(insetBottom: number): number {
  return Math.max(BOTTOM_MIN, insetBottom);
}
