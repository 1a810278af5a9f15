/*
 * Chooses the brush stroke of a slide. A table keyed by slide kind holds the phone path together
 * with the seed, star scale and weight from which the stroke is made. One function hands out that
 * entry as it stands; the other picks the path for a layout and adds the box to which its
 * coordinates refer. Both give undefined for the tree, so callers have to cope with a slide that
 * has no stroke.
 */
import { HighlightsSlideKind } from '#/features/highlights/core/api/highlightsEnums';
import {
  HIGHLIGHTS_COLUMN_HEIGHT,
  HIGHLIGHTS_COLUMN_WIDTH,
  HIGHLIGHTS_FRAME_HEIGHT,
  HIGHLIGHTS_FRAME_WIDTH,
  HIGHLIGHTS_PANELS_HEIGHT,
  HIGHLIGHTS_PANELS_WIDTH,
  HighlightsLayout,
} from '../highlightsFrame';

export type HighlightsBrush = {
  /** On a phone, in SVG notation. */
  path: string;
  /**
   * The stroke draws from seed * 7919 + 17, which must stay below two million for highlightsRandom
   * to be exact: 170 gives 1346247, and 252 is the highest seed that fits.
   */
  seed: number;
  /**
   * Scales the radius of the stars but not of the dots: at 0.6, a star's 3.2 to 8.2 becomes 1.92
   * to 4.92.
   */
  starScale: number;
  /** Multiplies the stroke's width. */
  weight: number;
};

/** A path and the box to which it refers, in design points. */
export type HighlightsStrokePath = { path: string; width: number; height: number };

/**
 * Climbs to the right, from 668 to 532, since y grows downwards in SVG; PATH_B sinks from 596 to
 * 664. Slides that share a path still differ by their seed.
 */
const PATH_A = 'M -30 668 C 62 632 142 690 226 650 C 304 612 330 548 430 532';
const PATH_B = 'M -30 596 C 58 640 128 574 214 606 C 296 636 344 690 430 664';

/**
 * The type demands an entry for each kind, so a slide without a stroke has to say undefined.
 */
const BRUSHES: Record<HighlightsSlideKind, HighlightsBrush | undefined> = {
  [HighlightsSlideKind.Activity]: { path: PATH_A, seed: 153, starScale: 1, weight: 1 },
  [HighlightsSlideKind.AutoInvest]: { path: PATH_B, seed: 167, starScale: 1, weight: 1 },
  [HighlightsSlideKind.Cover]: {
    path: 'M -30 652 C 110 656 234 626 296 546 C 336 492 340 420 352 366 C 362 322 388 296 430 286',
    seed: 134,
    starScale: 1.15,
    weight: 0.6,
  },
  [HighlightsSlideKind.Goal]: {
    path: 'M -30 716 C 60 690 150 736 240 712 C 310 694 370 728 430 716',
    seed: 131,
    starScale: 1,
    weight: 1,
  },
  [HighlightsSlideKind.Joined]: { path: PATH_A, seed: 148, starScale: 0.6, weight: 1 },
  [HighlightsSlideKind.Lending]: { path: PATH_A, seed: 157, starScale: 1, weight: 1 },
  [HighlightsSlideKind.Zephra]: { path: PATH_B, seed: 138, starScale: 0.6, weight: 1 },
  [HighlightsSlideKind.ZephraTop]: { path: PATH_A, seed: 159, starScale: 1, weight: 1 },
  [HighlightsSlideKind.PairQuiz]: {
    path: 'M -30 760 C 90 748 190 770 270 762 C 330 756 384 742 430 734',
    seed: 140,
    starScale: 1,
    weight: 1,
  },
  [HighlightsSlideKind.Persona]: { path: PATH_B, seed: 161, starScale: 1, weight: 1 },
  [HighlightsSlideKind.Potential]: { path: PATH_B, seed: 134, starScale: 1, weight: 1 },
  [HighlightsSlideKind.Products]: {
    path: 'M -30 716 C 90 704 200 728 300 720 C 350 716 392 708 430 704',
    seed: 168,
    starScale: 0.6,
    weight: 1,
  },
  [HighlightsSlideKind.Referral]: { path: PATH_B, seed: 170, starScale: 1, weight: 1 },
  [HighlightsSlideKind.Trade]: { path: PATH_B, seed: 151, starScale: 1, weight: 1 },
  [HighlightsSlideKind.Tree]: undefined,
};

const COLUMN_COVER =
  'M -30 852 C 180 850 330 800 450 762 C 540 734 580 690 584 620 C 588 540 610 460 700 400';
const PANELS =
  'M -30 606 C 150 608 300 604 420 596 C 500 590 540 540 600 500 C 680 450 800 420 930 400';
const PANELS_COVER =
  'M -30 612 C 150 614 330 590 480 580 C 600 572 660 540 720 500 C 790 452 850 420 930 400';
/**
 * Ends at x 420, while the other two panel paths run on to 930.
 */
const PANELS_GOAL = 'M -30 560 C 80 548 200 576 300 562 C 350 556 390 546 420 540';

export function highlightsStrokeBrush(kind: HighlightsSlideKind): HighlightsBrush | undefined {
  return BRUSHES[kind];
}

/** The path of a slide's stroke; the tree has none. */
export function highlightsStrokeLine(
  kind: HighlightsSlideKind,
  layout: HighlightsLayout,
): HighlightsStrokePath | undefined {
  // The panels don't draw this phone path, but without one a slide has no stroke there either.
  const path = BRUSHES[kind]?.path;
  if (!path) return undefined;
  const isCover = kind === HighlightsSlideKind.Cover;
  switch (layout) {
    case HighlightsLayout.Phone:
      return { path, width: HIGHLIGHTS_FRAME_WIDTH, height: HIGHLIGHTS_FRAME_HEIGHT };
    case HighlightsLayout.Column:
      // Other slides keep their phone path, in a box with the phone's width and the column's
      // height.
      return isCover
        ? { path: COLUMN_COVER, width: HIGHLIGHTS_COLUMN_WIDTH, height: HIGHLIGHTS_COLUMN_HEIGHT }
        : { path, width: HIGHLIGHTS_FRAME_WIDTH, height: HIGHLIGHTS_COLUMN_HEIGHT };
    case HighlightsLayout.Panels: {
      const isGoal = kind === HighlightsSlideKind.Goal;
      const panelsPath = isGoal ? PANELS_GOAL : PANELS;
      return {
        path: isCover ? PANELS_COVER : panelsPath,
        width: HIGHLIGHTS_PANELS_WIDTH,
        height: HIGHLIGHTS_PANELS_HEIGHT,
      };
    }
    default:
      return undefined;
  }
}
