/*
 * Paints the layers of the tree's scene: the round plinth, the plinth with its rods still sunk,
 * the bell of glass and the light mirrored in it. The four pictures have one size and stand on one
 * axis, so they fit when laid over each other. The wall and the foot of the bell both take their
 * measures from `top`. The side of the bell is sampled once into `coverPoints`, which serves its
 * outline, the clip of the mirrored light and `treeCoverHalfWidth`.
 */
import type { PictureContext } from '#/platform/drawnPicture';
import { colorRaw } from '#/shared/designSystem/core/theme/color';
import {
  HIGHLIGHTS_TREE_SCENE_AXIS,
  HIGHLIGHTS_TREE_SCENE_BASE,
  HIGHLIGHTS_TREE_SCENE_DEPTH,
  HIGHLIGHTS_TREE_SCENE_HEIGHT,
  HIGHLIGHTS_TREE_SCENE_WIDTH,
  highlightsTreeSceneRowAt,
} from '../../components/player/tree/highlightsTreeCamera';
import {
  HIGHLIGHTS_TREE_RISE_SUNK,
  highlightsTreeRodRise,
} from '../../components/player/tree/highlightsTreeLights';
import {
  HIGHLIGHTS_TREE_SCENE_SPRITES,
  highlightsTreeScenePlinthTopMake,
} from '../../components/player/tree/highlightsTreeScene';
import type { HighlightsPicture } from '../pictures';
import { treeRodShape } from './treeAtlas';
import { treeRodPaint } from './treeGlass';

const AXIS = HIGHLIGHTS_TREE_SCENE_AXIS;
const scene = { width: HIGHLIGHTS_TREE_SCENE_WIDTH, height: HIGHLIGHTS_TREE_SCENE_HEIGHT };

const box = highlightsTreeScenePlinthTopMake();
/** The plinth's top, as the camera sees its circle. */
const top = {
  row: box.y + box.height / 2,
  across: box.width / 2 - 3,
  deep: box.height / 2 - 3,
};
/**
 * Chosen so that the lowest point of the wall's front, `top.row + WALL + top.deep`, lands on the
 * scene's base plus its depth.
 */
const WALL = HIGHLIGHTS_TREE_SCENE_BASE + HIGHLIGHTS_TREE_SCENE_DEPTH - (top.row + top.deep);

function ellipse(context: PictureContext, row: number, share: number) {
  context.beginPath();
  context.ellipse(AXIS, row, top.across * share, top.deep * share, 0, 0, 2 * Math.PI);
}

/**
 * Rows grow downwards, so the angles from 0 to π are the front half of an ellipse. The upper arc
 * runs against the lower one; in the same direction the outline would cross itself instead of
 * enclosing a band.
 */
function wallTrace(context: PictureContext, from: number, to: number) {
  context.beginPath();
  context.ellipse(AXIS, top.row + to, top.across, top.deep, 0, 0, Math.PI);
  context.ellipse(AXIS, top.row + from, top.across, top.deep, 0, Math.PI, 0, true);
  context.closePath();
}

function plinthPaint(context: PictureContext) {
  const left = AXIS - top.across;
  const right = AXIS + top.across;

  // A circle of radius 1 that the scale below stretches into an ellipse, as the gradient itself is
  // round. `restore` has to come before the wall is traced, or the wall would be stretched too.
  const shadow = context.createRadialGradient(0, 0, 0, 0, 0, 1);
  shadow.addColorStop(0, colorRaw(0, 0, 0, 0.75));
  shadow.addColorStop(0.72, colorRaw(0, 0, 0, 0.4));
  shadow.addColorStop(1, colorRaw(0, 0, 0, 0));
  context.save();
  context.translate(AXIS, top.row + WALL + 10);
  context.scale(top.across * 1.3, top.deep * 1.25);
  context.fillStyle = shadow;
  context.fillRect(-1, -1, 2, 2);
  context.restore();

  const wall = context.createLinearGradient(left, 0, right, 0);
  wall.addColorStop(0, colorRaw(58, 50, 112));
  wall.addColorStop(0.06, colorRaw(30, 25, 62));
  wall.addColorStop(0.22, colorRaw(74, 66, 138));
  wall.addColorStop(0.3, colorRaw(112, 104, 184));
  wall.addColorStop(0.38, colorRaw(44, 38, 88));
  wall.addColorStop(0.72, colorRaw(20, 17, 44));
  wall.addColorStop(0.95, colorRaw(34, 28, 70));
  wall.addColorStop(1, colorRaw(70, 62, 128));
  wallTrace(context, 0, WALL);
  context.fillStyle = wall;
  context.fill();
  // A thin inlay runs around the wall.
  context.strokeStyle = colorRaw(221, 242, 24, 0.55);
  context.lineWidth = 1.4;
  context.beginPath();
  context.ellipse(AXIS, top.row + WALL * 0.62, top.across, top.deep, 0, 0.02, Math.PI - 0.02);
  context.stroke();

  const face = context.createRadialGradient(AXIS, top.row, 10, AXIS, top.row, top.across);
  face.addColorStop(0, colorRaw(20, 16, 42));
  face.addColorStop(0.75, colorRaw(31, 26, 62));
  face.addColorStop(1, colorRaw(56, 49, 104));
  ellipse(context, top.row, 1);
  context.fillStyle = face;
  context.fill();
  context.strokeStyle = colorRaw(164, 154, 236, 0.75);
  context.lineWidth = 1.3;
  context.stroke();
  ellipse(context, top.row, 0.945);
  context.strokeStyle = colorRaw(0, 0, 0, 0.45);
  context.lineWidth = 2;
  context.stroke();

  for (const sprite of HIGHLIGHTS_TREE_SCENE_SPRITES) {
    // The hole grows with its rod: a half width of 10 gives a dark ellipse that reaches 13 to each
    // side and 4.6 up and down.
    const { column, halfWidth, bottom } = treeRodShape(sprite);
    context.beginPath();
    context.ellipse(column, bottom - 2.5, halfWidth * 1.3, halfWidth * 0.46, 0, 0, 2 * Math.PI);
    context.fillStyle = colorRaw(5, 4, 14, 0.9);
    context.fill();
    context.beginPath();
    context.ellipse(
      column,
      bottom - 2.2,
      halfWidth * 1.3,
      halfWidth * 0.46,
      0,
      0.15,
      Math.PI - 0.15,
    );
    context.strokeStyle = colorRaw(146, 136, 216, 0.5);
    context.lineWidth = 0.8;
    context.stroke();
  }
}

export const treePlinthPicture: HighlightsPicture = { ...scene, paint: plinthPaint };

/** The tree before anybody lifts it: the rods' tips look out of the plinth. */
export const treeSunkPicture: HighlightsPicture = {
  ...scene,
  paint: (context) => {
    plinthPaint(context);
    for (const sprite of HIGHLIGHTS_TREE_SCENE_SPRITES) {
      const { rod, tip } = sprite;
      const rise = highlightsTreeRodRise(rod, HIGHLIGHTS_TREE_RISE_SUNK);
      // The rows from the standing tip to the sunk one: a tip on row 300 that belongs on row 380
      // gives 80.
      const shift = highlightsTreeSceneRowAt(rod, rise * rod.height) - tip;
      const shape = treeRodShape(sprite);
      // Tip and junction move by the same shift, which keeps the distance between them; the foot
      // of the shape stays where it is.
      treeRodPaint(context, { ...shape, tip: tip + shift, junction: shape.junction + shift });
    }
  },
};

const COVER_ROW = 138;
/**
 * Inside the plinth's edge but outside the dark ring at 0.945, so the glass stands on the rim.
 */
const COVER_FOOT = top.across * 0.965;

type Curve = readonly [x: number, y: number];

/** The right side of the bell from its foot to its round top, as distances from the axis and rows. */
const COVER_SIDE: readonly (readonly [Curve, Curve, Curve, Curve])[] = [
  [
    [COVER_FOOT, top.row],
    [COVER_FOOT, top.row - 150],
    [62, COVER_ROW + 150],
    [25, COVER_ROW + 34],
  ],
  [
    [25, COVER_ROW + 34],
    [17, COVER_ROW + 8],
    [9, COVER_ROW],
    [0, COVER_ROW],
  ],
];

/**
 * A cubic Bézier curve, exact at both ends. Halfway the four points weigh 1/8, 3/8, 3/8 and 1/8,
 * so the round top has x = 12.875 there and lies 7.25 below `COVER_ROW`.
 */
function curveAt([from, first, second, to]: (typeof COVER_SIDE)[number], share: number) {
  const rest = 1 - share;
  const at = (axis: 0 | 1) =>
    rest ** 3 * from[axis] +
    3 * rest ** 2 * share * first[axis] +
    3 * rest * share ** 2 * second[axis] +
    share ** 3 * to[axis];
  return { x: at(0), y: at(1) };
}

/**
 * Both ends of a curve are included, so the point where the two curves meet is there twice. The
 * order, foot first, matters to `treeCoverHalfWidth` and `coverTrace`.
 */
const coverPoints = COVER_SIDE.flatMap((curve) =>
  Array.from({ length: 33 }, (_, index) => curveAt(curve, index / 32)),
);

/** How far the bell reaches to each side on a row. */
export function treeCoverHalfWidth(row: number): number {
  // Takes the first sample at or above the row, without interpolating. Rows below the foot get the
  // foot's width, and rows above the round top find nothing and get 0.
  return coverPoints.find(({ y }) => y <= row)?.x ?? 0;
}

/** The bell of clear glass over the tree: slender like it, with a round top. */
function coverTrace(context: PictureContext, inset = 0) {
  // The caller begins the path; the first `lineTo` of an empty path only sets its start. An inset
  // moves the sides inwards and the top down, and stops at the axis, so that the two sides can't
  // change places near the top.
  for (const { x, y } of coverPoints) context.lineTo(AXIS - Math.max(0, x - inset), y + inset);
  for (const { x, y } of coverPoints.toReversed()) {
    context.lineTo(AXIS + Math.max(0, x - inset), y + inset);
  }
}

function coverPaint(context: PictureContext) {
  const across = COVER_FOOT;
  const deep = top.deep * 0.965;
  context.beginPath();
  coverTrace(context);
  // Starts at the right foot, exactly where the trace ended, and closes the glass along the front
  // of its foot.
  context.ellipse(AXIS, top.row, across, deep, 0, 0, Math.PI);
  const glass = context.createLinearGradient(AXIS - across, 0, AXIS + across, 0);
  glass.addColorStop(0, colorRaw(190, 184, 255, 0.13));
  glass.addColorStop(0.16, colorRaw(190, 184, 255, 0.045));
  glass.addColorStop(0.5, colorRaw(190, 184, 255, 0));
  glass.addColorStop(0.86, colorRaw(190, 184, 255, 0.03));
  glass.addColorStop(1, colorRaw(190, 184, 255, 0.1));
  context.fillStyle = glass;
  context.fill();

  const rim = context.createLinearGradient(0, COVER_ROW, 0, top.row);
  rim.addColorStop(0, colorRaw(226, 222, 255, 0.75));
  rim.addColorStop(0.4, colorRaw(190, 184, 255, 0.3));
  rim.addColorStop(1, colorRaw(190, 184, 255, 0.5));
  context.beginPath();
  coverTrace(context);
  context.strokeStyle = rim;
  context.lineWidth = 1.4;
  context.stroke();

  context.beginPath();
  context.ellipse(AXIS, top.row, across, deep, 0, 0, Math.PI);
  context.strokeStyle = colorRaw(210, 204, 255, 0.55);
  context.lineWidth = 1.8;
  context.stroke();
}

export const treeGlassCoverPicture: HighlightsPicture = { ...scene, paint: coverPaint };

/** The window that mirrors itself in the glass, along its left side. */
function sheenPaint(context: PictureContext) {
  // The clip and the halved opacity further down both last until `restore`; without it they would
  // also apply to whatever is painted next.
  context.save();
  context.beginPath();
  coverTrace(context, 7);
  context.closePath();
  context.clip();
  const foot = top.row;
  const light = context.createLinearGradient(0, COVER_ROW, 0, foot);
  light.addColorStop(0, colorRaw(255, 255, 255, 0.55));
  light.addColorStop(0.45, colorRaw(255, 255, 255, 0.2));
  light.addColorStop(0.9, colorRaw(255, 255, 255, 0.04));
  light.addColorStop(1, colorRaw(255, 255, 255, 0));
  context.fillStyle = light;
  const across = COVER_FOOT - 9;
  context.beginPath();
  context.moveTo(AXIS - across, foot - 20);
  context.bezierCurveTo(
    AXIS - across,
    foot - 160,
    AXIS - 58,
    COVER_ROW + 160,
    AXIS - 20,
    COVER_ROW + 40,
  );
  context.bezierCurveTo(
    AXIS - 48,
    COVER_ROW + 170,
    AXIS - across + 34,
    foot - 190,
    AXIS - across + 18,
    foot - 20,
  );
  context.fill();
  // The reflection on the right uses the same gradient at half strength: 0.2 becomes 0.1.
  context.globalAlpha = 0.5;
  context.beginPath();
  context.moveTo(AXIS + across - 4, foot - 60);
  context.bezierCurveTo(
    AXIS + across - 10,
    foot - 170,
    AXIS + 62,
    COVER_ROW + 190,
    AXIS + 34,
    COVER_ROW + 90,
  );
  context.bezierCurveTo(
    AXIS + 56,
    COVER_ROW + 200,
    AXIS + across - 26,
    foot - 180,
    AXIS + across - 10,
    foot - 60,
  );
  context.fill();
  context.restore();
}

export const treeSheenPicture: HighlightsPicture = { ...scene, paint: sheenPaint };
