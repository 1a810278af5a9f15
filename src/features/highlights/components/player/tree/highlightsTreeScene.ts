import {
  HIGHLIGHTS_TREE_SCENE_DISTANCE,
  highlightsTreeSceneCamera,
  highlightsTreeSceneImageColumn,
  highlightsTreeSceneImageRow,
  highlightsTreeSceneRowAt,
  highlightsTreeSceneSpan,
} from './highlightsTreeCamera';
import { HIGHLIGHTS_TREE_LEVEL_COUNT } from './highlightsTreeLayout';

/** From the outermost ring inwards; the centre rod stands alone. */
const RING_RADII = [141, 113, 85, 57, 29];
const RING_COUNTS = [26, 21, 16, 11, 6];
const RING_TWIST = 0.37;
const DEPTH_SHARE = 0.87;
const RIPPLE = 0.11;
const RIPPLE_RATE = 5;
const RIPPLE_STEP = 1.9;

const CENTER_HEIGHT = 560;
const CENTER_RADIUS = 14;
const OCCLUSION_AHEAD = 28;
const OCCLUSION_SHARE = 0.8;

/** Towards the side light. */
const LIGHT = { x: -0.62, y: 0.5, z: 0.6 };
const SHADOW_REACH = 19;
const SHADOW_FADE = 190;

/** The shares of a rod's height at which its exposure is sampled. */
export const HIGHLIGHTS_TREE_EXPOSURE_AT = [0, 0.35, 0.7, 1];

export const HIGHLIGHTS_TREE_ROD_RADIUS = 7.4;
const HIGHLIGHTS_TREE_ROD_DOME = 10;
export const HIGHLIGHTS_TREE_ROD_MARGIN = 3;
/** The highest that a rod may reach, as a multiple of its height. */
const HIGHLIGHTS_TREE_ROD_STRETCH = 1.07;
const HIGHLIGHTS_TREE_PLINTH_RADIUS = 176;

export type HighlightsTreeRod = {
  x: number;
  z: number;
  height: number;
  /** Below this height the rods further out hide it. */
  occlusion: number;
  cameraX: number;
  cameraY: number;
  cameraZ: number;
  /** When it rises, from 0 to 1. */
  delay: number;
  /** Two bits for each level above the unlit one: it glows, and it twinkles. */
  lit: number;
  litFirst: number[];
  litSecond: number[];
  exposures: number[];
};

export type HighlightsTreeSprite = {
  rod: HighlightsTreeRod;
  x: number;
  y: number;
  width: number;
  height: number;
  /** The rows of its tip and of the place where its dome meets its body. */
  tip: number;
  junction: number;
  /** The row of the tip when the rod is stretched the most. */
  highest: number;
  /** The rows of the body that a stretched rod shows again. */
  strip: { y: number; height: number };
  /** Its first column in the atlas of all rods. */
  atlasX: number;
};

type RodPlace = Pick<HighlightsTreeRod, 'height' | 'x' | 'z'>;

/** The tree's outline. */
export function highlightsTreeConeHeight(radius: number): number {
  return Math.max(0, 574 - 3.12 * radius);
}

/** How much of the side light reaches a rod at a height, between the other rods. */
export function highlightsTreeSceneExposure(
  rods: readonly RodPlace[],
  rod: RodPlace,
  y: number,
): number {
  const ground = Math.hypot(LIGHT.x, LIGHT.z);
  const toX = LIGHT.x / ground;
  const toZ = LIGHT.z / ground;
  const slope = LIGHT.y / ground;
  let total = 0;
  for (const other of rods) {
    if (other === rod) continue;
    const dx = other.x - rod.x;
    const dz = other.z - rod.z;
    const along = dx * toX + dz * toZ;
    const across = Math.abs(dx * toZ - dz * toX);
    if (along <= 0 || across >= SHADOW_REACH) continue;
    const over = (other.height - (y + along * slope)) / SHADOW_FADE;
    total += (1 - across / SHADOW_REACH) * Math.min(1, Math.max(0, over));
  }
  return Math.exp(-total);
}

const GOLDEN = 0.618_034;

/**
 * The shares of the rods that glow at each level, and of those that twinkle; who glows at a level
 * does so at the next ones too.
 */
const GLOWING = [0.46, 0.74, 1];
const TWINKLING = [0.2, 0.3, 0.42];

const ROD_COUNT = 1 + RING_COUNTS.reduce((sum, count) => sum + count, 0);

const LIT = Array.from({ length: ROD_COUNT }, (_, index) => {
  const order = (index * GOLDEN) % 1;
  const twinkle = (index * GOLDEN * GOLDEN + 0.4) % 1;
  // The centre rod carries the star: it always glows.
  const glows = (level: number) => index === ROD_COUNT - 1 || order < (GLOWING[level] ?? 0);
  return GLOWING.reduce((lit, _share, level) => {
    const bits = (glows(level) ? 1 : 0) + (twinkle < (TWINKLING[level] ?? 0) ? 2 : 0);
    return lit + bits * 4 ** level;
  }, 0);
});

/** The outer rings rise first, and no two neighbours at once. */
const DELAYS = [
  ...RING_COUNTS.flatMap((count, ring) =>
    Array.from(
      { length: count },
      (_, index) => (ring / RING_COUNTS.length) * 0.72 + ((index * GOLDEN) % 1) * 0.28,
    ),
  ),
  0.86,
];

function rodPlacesMake() {
  const outermost = RING_RADII[0] ?? 1;
  const places = RING_RADII.flatMap((radius, ring) => {
    const count = RING_COUNTS[ring] ?? 0;
    return Array.from({ length: count }, (_, index) => {
      const angle = (index * 2 * Math.PI) / count + ring * RING_TWIST;
      const ripple = 1 + Math.sin(angle * RIPPLE_RATE + ring * RIPPLE_STEP);
      return {
        height: highlightsTreeConeHeight(radius) * (1 - RIPPLE * (radius / outermost) * ripple),
        occlusion:
          ring === 0 ? 0 : highlightsTreeConeHeight(radius + OCCLUSION_AHEAD) * OCCLUSION_SHARE,
        x: radius * Math.cos(angle),
        z: -DEPTH_SHARE * radius * Math.sin(angle),
      };
    });
  });
  const occlusion = highlightsTreeConeHeight(CENTER_RADIUS) * OCCLUSION_SHARE;
  return [...places, { height: CENTER_HEIGHT, occlusion, x: 0, z: 0 }];
}

const levels = Array.from({ length: HIGHLIGHTS_TREE_LEVEL_COUNT }, (_, level) => level);

function litBits(lit: number, second: 0 | 1): number[] {
  return levels.map((level) => (level === 0 ? 0 : (lit >> (2 * (level - 1) + second)) & 1));
}

/** All rods, the farthest first, as they are painted. */
function highlightsTreeSceneRodsMake(): HighlightsTreeRod[] {
  const places = rodPlacesMake();
  return places
    .map((place, index) => {
      const camera = highlightsTreeSceneCamera(HIGHLIGHTS_TREE_SCENE_DISTANCE, place.x, 0, place.z);
      const lit = LIT[index] ?? 0;
      return {
        ...place,
        cameraX: camera.x,
        cameraY: camera.y,
        cameraZ: camera.z,
        delay: DELAYS[index] ?? 0,
        lit,
        litFirst: litBits(lit, 0),
        litSecond: litBits(lit, 1),
        exposures: HIGHLIGHTS_TREE_EXPOSURE_AT.map((share) =>
          highlightsTreeSceneExposure(places, place, share * place.height),
        ),
      };
    })
    .sort((a, b) => b.cameraZ - a.cameraZ);
}

function spriteMake(rod: HighlightsTreeRod, atlasX: number): HighlightsTreeSprite {
  const column = highlightsTreeSceneImageColumn(rod.cameraX, rod.cameraZ);
  const halfWidth = highlightsTreeSceneSpan(HIGHLIGHTS_TREE_ROD_RADIUS, rod.cameraZ);
  const margin = HIGHLIGHTS_TREE_ROD_MARGIN;
  const tip = highlightsTreeSceneRowAt(rod, rod.height);
  const highestTip = highlightsTreeSceneRowAt(rod, rod.height * HIGHLIGHTS_TREE_ROD_STRETCH);
  const front = HIGHLIGHTS_TREE_ROD_RADIUS;
  const junction = highlightsTreeSceneRowAt(rod, rod.height - HIGHLIGHTS_TREE_ROD_DOME, front);
  const x = Math.floor(column - halfWidth - margin);
  const y = Math.floor(tip - margin);
  const stripY = Math.floor(highestTip - margin);
  return {
    rod,
    x,
    y,
    width: Math.ceil(column + halfWidth + margin) - x,
    height: Math.ceil(highlightsTreeSceneRowAt(rod, 0, front)) - y,
    tip,
    junction,
    highest: y + highestTip - tip,
    strip: { y: stripY, height: Math.ceil(junction) - stripY },
    atlasX,
  };
}

function spritesMake(): HighlightsTreeSprite[] {
  let atlasX = 0;
  return highlightsTreeSceneRodsMake().map((rod) => {
    const sprite = spriteMake(rod, atlasX);
    atlasX += sprite.width;
    return sprite;
  });
}

/** One for each rod, in the order in which they are painted. */
export const HIGHLIGHTS_TREE_SCENE_SPRITES = spritesMake();

/** The picture's rectangle that holds the rim of the plinth's top. */
export function highlightsTreeScenePlinthTopMake() {
  const columns: number[] = [];
  const rows: number[] = [];
  for (const height of [0, -0.5]) {
    for (let degree = 0; degree < 360; degree += 1) {
      const angle = (degree * Math.PI) / 180;
      const point = highlightsTreeSceneCamera(
        HIGHLIGHTS_TREE_SCENE_DISTANCE,
        HIGHLIGHTS_TREE_PLINTH_RADIUS * Math.cos(angle),
        height,
        HIGHLIGHTS_TREE_PLINTH_RADIUS * Math.sin(angle),
      );
      columns.push(highlightsTreeSceneImageColumn(point.x, point.z));
      rows.push(highlightsTreeSceneImageRow(point.y, point.z));
    }
  }
  const left = Math.floor(Math.min(...columns));
  const top = Math.floor(Math.min(...rows));
  const margin = HIGHLIGHTS_TREE_ROD_MARGIN;
  return {
    x: left - margin,
    y: top - margin,
    width: Math.ceil(Math.max(...columns)) - left + 2 * margin,
    height: Math.ceil(Math.max(...rows)) - top + 2 * margin,
  };
}
