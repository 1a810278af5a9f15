import { type HighlightsFrame, HighlightsLayout } from '../highlightsFrame';
import { HIGHLIGHTS_TREE_SCENE_DEPTH, HIGHLIGHTS_TREE_SCENE_STAR } from './highlightsTreeCamera';

/** The knob's diameter, in design points like everything here. */
export const HIGHLIGHTS_TREE_KNOB_SIZE = 68;
/** The unlit tree, the lit one, and the one with some and with all of its steps done. */
export const HIGHLIGHTS_TREE_LEVEL_COUNT = 4;

type TreeLayout = {
  leadSize: number;
  leadTop: number;
  /** The room under the slide's panel, and the panel's own inset. */
  panelBelow: number;
  panelBottom: number;
  shareGap: number;
  stepGap: number;
  stepHeight: number;
  titleSize: number;
};

const PHONE: TreeLayout = {
  leadSize: 16,
  leadTop: 82,
  panelBelow: 0,
  panelBottom: 0,
  shareGap: 12,
  stepGap: 8,
  stepHeight: 64,
  titleSize: 36,
};

const LAYOUTS: Record<HighlightsLayout, TreeLayout> = {
  [HighlightsLayout.Phone]: PHONE,
  [HighlightsLayout.Column]: { ...PHONE, leadSize: 18, leadTop: 92, titleSize: 41 },
  [HighlightsLayout.Panels]: {
    ...PHONE,
    panelBelow: 80,
    panelBottom: 34,
    shareGap: 10,
    stepGap: 6,
    stepHeight: 56,
  },
};

export function highlightsTreeLayout(layout: HighlightsLayout): TreeLayout {
  return LAYOUTS[layout];
}

type HighlightsTreePose = {
  /** The frame's row on which the tree's base line stands. */
  base: number;
  /** How large a unit of the tree's scene is drawn. */
  zoom: number;
};

type FrameSize = Pick<HighlightsFrame, 'frameHeight' | 'layout'>;

const COLUMN_EDGE_GAP = 20;
const COLUMN_ZOOM_MAX = 0.8;
/** What stands over the tree: the progress bars with the lead, and the title. */
const COLUMN_TOP = 92 + 122;
/** Under the tree: the room of the share button with the screen's end, and that of each step. */
const COLUMN_SHARE = 96;
const COLUMN_STEPS_MAX = 3;

/** The lit tree between the title and the content that begins at `edge`. */
function columnFit(edge: number): HighlightsTreePose {
  const bottom = edge - COLUMN_EDGE_GAP;
  const height = HIGHLIGHTS_TREE_SCENE_STAR + HIGHLIGHTS_TREE_SCENE_DEPTH;
  const zoom = Math.min(COLUMN_ZOOM_MAX, (bottom - COLUMN_TOP) / height);
  return { base: bottom - HIGHLIGHTS_TREE_SCENE_DEPTH * zoom, zoom };
}

/** Where that content begins, as long as nobody has measured it. */
function columnEdge(count: number, frameHeight: number): number {
  const { stepGap, stepHeight } = highlightsTreeLayout(HighlightsLayout.Column);
  return frameHeight - COLUMN_SHARE - Math.min(count, COLUMN_STEPS_MAX) * (stepHeight + stepGap);
}

/** `count` is that of the steps shown under the lit tree; `edge` is the row where they begin. */
export function highlightsTreePose(
  isLit: boolean,
  count: number,
  { frameHeight, layout }: FrameSize,
  edge?: number | null,
): HighlightsTreePose {
  if (layout === HighlightsLayout.Panels) {
    return isLit ? { base: frameHeight - 116, zoom: 0.6 } : { base: frameHeight - 156, zoom: 0.55 };
  }
  if (layout === HighlightsLayout.Column) {
    return isLit
      ? columnFit(edge ?? columnEdge(count, frameHeight))
      : { base: frameHeight - 202, zoom: 0.86 };
  }
  if (!isLit) return { base: 672, zoom: 0.78 };
  if (count >= 3) return { base: 486, zoom: 0.47 };
  return count === 2 ? { base: 560, zoom: 0.6 } : { base: 630, zoom: 0.7 };
}

const CENTERS: Record<HighlightsLayout, number> = {
  [HighlightsLayout.Phone]: 195,
  [HighlightsLayout.Column]: 335,
  [HighlightsLayout.Panels]: 650,
};

/** The column of the tree's axis. */
export function highlightsTreeCenter({ layout }: Pick<HighlightsFrame, 'layout'>): number {
  return CENTERS[layout];
}

/** The row of the knob's centre, under the unlit tree. */
export function highlightsTreeKnobRow({ frameHeight, layout }: FrameSize): number {
  return layout === HighlightsLayout.Phone ? HIGHLIGHTS_TREE_KNOB_PHONE_ROW : frameHeight - 58;
}

export const HIGHLIGHTS_TREE_KNOB_PHONE_ROW = 784;

/** The row of the star's centre. */
export function highlightsTreeStarRow({ base, zoom }: HighlightsTreePose): number {
  return base - HIGHLIGHTS_TREE_SCENE_STAR * zoom;
}
