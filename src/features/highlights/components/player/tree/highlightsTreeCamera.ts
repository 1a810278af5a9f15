/**
 * The camera of the tree's scene and the picture that it takes. One unit of the scene is one pixel of
 * the picture at the tree's axis, near the point that the camera looks at.
 */
export const HIGHLIGHTS_TREE_SCENE_WIDTH = 600;
export const HIGHLIGHTS_TREE_SCENE_HEIGHT = 790;
/** The column of the tree's axis, and the row where the axis meets the ground. */
export const HIGHLIGHTS_TREE_SCENE_AXIS = 300;
export const HIGHLIGHTS_TREE_SCENE_BASE = 700;
/** How far the star's centre stands over the base line, and the plinth reaches below it. */
export const HIGHLIGHTS_TREE_SCENE_STAR = 556;
export const HIGHLIGHTS_TREE_SCENE_DEPTH = 74;

export const HIGHLIGHTS_TREE_SCENE_DISTANCE = 1600;
const PITCH = (9.5 * Math.PI) / 180;
const PITCH_SIN = Math.sin(PITCH);
const PITCH_COS = Math.cos(PITCH);
const LOOK_AT = 240;
const FOCAL = 1600;

type HighlightsTreePoint = { x: number; y: number; z: number };

/** A point as the camera sees it: to the right, up, and how far in front. */
export function highlightsTreeSceneCamera(
  distance: number,
  x: number,
  y: number,
  z: number,
): HighlightsTreePoint {
  const dy = y - (LOOK_AT + distance * PITCH_SIN);
  const dz = z - distance * PITCH_COS;
  return {
    x,
    y: dy * PITCH_COS - dz * PITCH_SIN,
    z: -dy * PITCH_SIN - dz * PITCH_COS,
  };
}

/** How many pixels a length across the view spans at a depth. */
export function highlightsTreeSceneSpan(length: number, depth: number): number {
  return (length * FOCAL) / depth;
}

const foot = highlightsTreeSceneCamera(HIGHLIGHTS_TREE_SCENE_DISTANCE, 0, 0, 0);
const MIDDLE_ROW = HIGHLIGHTS_TREE_SCENE_BASE + highlightsTreeSceneSpan(foot.y, foot.z);

/** The picture's row of a point of the camera's. */
export function highlightsTreeSceneImageRow(y: number, z: number): number {
  return MIDDLE_ROW - highlightsTreeSceneSpan(y, z);
}

export function highlightsTreeSceneImageColumn(x: number, z: number): number {
  return HIGHLIGHTS_TREE_SCENE_AXIS + highlightsTreeSceneSpan(x, z);
}

/** The row of a point that stands over a foot, moved towards the viewer. */
export function highlightsTreeSceneRowAt(
  { x, z }: { x: number; z: number },
  height: number,
  forward = 0,
): number {
  const point = highlightsTreeSceneCamera(HIGHLIGHTS_TREE_SCENE_DISTANCE, x, height, z + forward);
  return highlightsTreeSceneImageRow(point.y, point.z);
}
