/** Distances lie on a 4-point grid. */
export const SPACE = { xxs: 2, xs: 4, s: 8, m: 12, l: 16, xl: 24, xxl: 32, xxxl: 48 } as const;

/** Corner radii, by what they are for. */
export const RADIUS = {
  /** Badges and tags. */
  xs: 4,
  /** Small selectors and framed icons. */
  s: 8,
  /** Fields, alerts and tiles. */
  m: 12,
  /** Cards and groups of rows. */
  l: 16,
  /** Sheets. */
  xl: 24,
  /** Buttons and chips: round at any height. */
  pill: 1000,
} as const;

/** The least side of the area that a touch may hit. */
export const TOUCH_AREA_MIN = 44;
