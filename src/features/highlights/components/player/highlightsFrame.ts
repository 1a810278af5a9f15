import { useMemo } from 'react';
import { usePageSize } from '#/platform/usePageSize';
import type { EdgeInsets } from '#/shared/designSystem/core/style/insets';
import { StyleBreakpoint, useStyleScope } from '#/shared/designSystem/core/style/StyleScope';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const HIGHLIGHTS_FRAME_WIDTH = 390;
export const HIGHLIGHTS_FRAME_HEIGHT = 844;
/** A tablet that is held upright. */
export const HIGHLIGHTS_COLUMN_WIDTH = 670;
export const HIGHLIGHTS_COLUMN_HEIGHT = 900;
/** A tablet that is held sideways. */
export const HIGHLIGHTS_PANELS_WIDTH = 900;
export const HIGHLIGHTS_PANELS_HEIGHT = 640;

export const HighlightsLayout = {
  Column: 'column',
  Panels: 'panels',
  Phone: 'phone',
} as const;
export type HighlightsLayout = EnumValue<typeof HighlightsLayout>;

/** The two colours on which slides are set. */
export const HighlightsSurface = {
  Dark: 'dark',
  Neon: 'neon',
} as const;
export type HighlightsSurface = EnumValue<typeof HighlightsSurface>;

export const HighlightsSide = {
  Left: 'left',
  Right: 'right',
} as const;
export type HighlightsSide = EnumValue<typeof HighlightsSide>;

/** How the story's design lies on the screen. */
export type HighlightsFrame = {
  layout: HighlightsLayout;
  /** Points of the screen for each design point. */
  scale: number;
  /** Where the design begins on the screen. */
  left: number;
  top: number;
  /** The whole drawing area in points; it may reach beyond the design on every side. */
  width: number;
  height: number;
  /** The design's height in design points. */
  frameHeight: number;
};

type Size = { width: number; height: number };

const DESIGNS: Record<HighlightsLayout, Size> = {
  [HighlightsLayout.Column]: { width: HIGHLIGHTS_COLUMN_WIDTH, height: HIGHLIGHTS_COLUMN_HEIGHT },
  [HighlightsLayout.Panels]: { width: HIGHLIGHTS_PANELS_WIDTH, height: HIGHLIGHTS_PANELS_HEIGHT },
  [HighlightsLayout.Phone]: { width: HIGHLIGHTS_FRAME_WIDTH, height: HIGHLIGHTS_FRAME_HEIGHT },
};

export function highlightsFrameWidth(layout: HighlightsLayout): number {
  return DESIGNS[layout].width;
}

/** Fits the whole design between the insets and centres it there. */
export function highlightsFrame(
  breakpoint: StyleBreakpoint,
  width: number,
  height: number,
  insets: EdgeInsets,
): HighlightsFrame {
  const isPhone = breakpoint === StyleBreakpoint.Mobile;
  const onTablet = width > height ? HighlightsLayout.Panels : HighlightsLayout.Column;
  const layout = isPhone ? HighlightsLayout.Phone : onTablet;
  const design = DESIGNS[layout];
  const free = {
    width: width - insets.left - insets.right,
    height: height - insets.top - insets.bottom,
  };
  const scale = Math.min(free.width / design.width, free.height / design.height);
  return {
    layout,
    scale,
    left: insets.left + (free.width - design.width * scale) / 2,
    top: insets.top + (free.height - design.height * scale) / 2,
    width,
    height,
    frameHeight: design.height,
  };
}

/** The same record until the layout, the page or the insets change. */
export function useHighlightsFrame(): HighlightsFrame {
  const {
    bp,
    insets: { safeArea },
  } = useStyleScope();
  const { width, height } = usePageSize();
  return useMemo(() => highlightsFrame(bp, width, height, safeArea), [bp, width, height, safeArea]);
}

type StatLayout = {
  numberScale: number;
  /** In design points. */
  numberWidthMax: number;
  labelWidthMax?: number;
};

const STATS: Record<HighlightsLayout, StatLayout> = {
  [HighlightsLayout.Column]: { numberScale: 1.05, numberWidthMax: 574, labelWidthMax: 420 },
  [HighlightsLayout.Panels]: { numberScale: 1.15, numberWidthMax: 430, labelWidthMax: 380 },
  [HighlightsLayout.Phone]: { numberScale: 1, numberWidthMax: 342 },
};

/** How large the one big number of a slide may be. */
export function highlightsStatLayout(layout: HighlightsLayout): StatLayout {
  return STATS[layout];
}
