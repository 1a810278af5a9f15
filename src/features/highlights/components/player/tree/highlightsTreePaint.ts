/*
 * Paints the tree's light, its glass and star, and the rods themselves onto a 2D canvas, in the
 * scene's pixels with rows growing downwards. The numbers come from a moment of the loop: fills
 * and bands share the sprites' index, so the three lists must keep one order. The front's state is
 * first reduced from a moment to a few values and then painted from these alone. The painters
 * change the context's alpha, blending and fill without restoring them, so a caller that paints on
 * must set its own.
 */
import type { DrawnPicture, PictureContext } from '#/platform/drawnPicture';
import { colorRaw } from '#/shared/designSystem/core/theme/color';
import type { HighlightsPicture } from '../../../art/pictures';
import { HIGHLIGHTS_TREE_ATLAS_WIDTH, highlightsTreeSceneBands } from './highlightsTreeBands';
import {
  HIGHLIGHTS_TREE_SCENE_AXIS,
  HIGHLIGHTS_TREE_SCENE_BASE,
  HIGHLIGHTS_TREE_SCENE_HEIGHT,
  HIGHLIGHTS_TREE_SCENE_STAR,
  HIGHLIGHTS_TREE_SCENE_WIDTH,
} from './highlightsTreeCamera';
import { highlightsTreeLightFactor } from './highlightsTreeLights';
import type { HighlightsTreeMoment } from './highlightsTreeLoop';
import { highlightsTreeRods } from './highlightsTreeRods';
import {
  HIGHLIGHTS_TREE_ROD_MARGIN,
  HIGHLIGHTS_TREE_SCENE_SPRITES,
  highlightsTreeConeHeight,
} from './highlightsTreeScene';

const WIDTH = HIGHLIGHTS_TREE_SCENE_WIDTH;
const HEIGHT = HIGHLIGHTS_TREE_SCENE_HEIGHT;
const AXIS = HIGHLIGHTS_TREE_SCENE_AXIS;
const BASE = HIGHLIGHTS_TREE_SCENE_BASE;
const STAR = BASE - HIGHLIGHTS_TREE_SCENE_STAR;
const STAR_SIZE = 168;
const sprites = HIGHLIGHTS_TREE_SCENE_SPRITES;

type Shine = Pick<HighlightsTreeMoment, 'brightness' | 'fills' | 'lightState' | 'rise'>;

/**
 * Centres the glow on a column and row; `across` and `down` are half sizes, so the picture is
 * stretched to twice each. Opacity is capped because a canvas ignores an alpha above 1 and would
 * keep the previous one.
 */
function glowPaint(
  context: PictureContext,
  glow: DrawnPicture,
  opacity: number,
  [column, row, across, down]: readonly [number, number, number, number],
) {
  if (opacity < 0.01) return;
  context.globalAlpha = Math.min(1, opacity);
  context.drawImage(glow, column - across, row - down, across * 2, down * 2);
}

/**
 * What shines beyond the glass: the whole tree, onto its plinth too, each rod's tip, and the strips
 * of light that stand over them.
 */
export function highlightsTreeBloomPaint(
  context: PictureContext,
  glow: DrawnPicture,
  { brightness, fills, lightState, rise }: Shine,
): void {
  // Overlapping glows add up instead of covering each other. The mode is still set on return.
  context.globalCompositeOperation = 'lighter';
  glowPaint(context, glow, brightness * 0.3, [AXIS, BASE - 170, 300, 380]);
  glowPaint(context, glow, brightness * 0.6, [AXIS, BASE + 8, 200, 52]);
  const bands = highlightsTreeSceneBands(rise);
  sprites.forEach(({ rod, width, x }, index) => {
    const dome = bands[index]?.[2];
    if (!dome) return;
    // The rods in front hide most of those behind.
    const near = 0.3 + 0.7 * (index / sprites.length);
    // The square holds the tip's glow back while light climbs the rod: half a fill gives a quarter
    // of the glow.
    const light = near * (fills[index] ?? 0) ** 2 * highlightsTreeLightFactor(rod, lightState);
    const column = x + width / 2;
    glowPaint(context, glow, light * 0.5, [column, dome.from + 14, 30, 34]);
    glowPaint(context, glow, light * 0.16, [column, dome.from + 70, 26, 130]);
  });
  // Level 0 has no strips. Between two levels both sets are painted, each by its weight.
  lightState.forEach(({ pulse, weight }, level) => {
    for (const { left, right, top } of highlightsTreeRods(level)) {
      const column = (left + right) / 2;
      // Keeps a strip from starting above the cone. At level 3 the strip from 151 to 159 has its
      // column at 155, 145 from the axis: the cone is 121.6 high there, so row 578.4 wins over the
      // run's 250.
      const outline = BASE - highlightsTreeConeHeight(Math.abs(column - AXIS));
      const light = weight * pulse * brightness * 0.09;
      glowPaint(context, glow, light, [column, Math.max(top, outline) + 40, 18, 150]);
    }
  });
}

type FrontPictures = Record<'cover' | 'sheen' | 'starLit' | 'starOff', DrawnPicture | null> & {
  garland: HighlightsPicture | null;
};

type HighlightsTreeFront = { appear: number; garlandFrame: number; star: number };

/** What changes of the glass, the garland and the star: seldom, so that they are seldom drawn. */
export function highlightsTreeFrontOf(
  garland: HighlightsPicture | null,
  { appear, seconds, stage }: HighlightsTreeMoment,
): HighlightsTreeFront {
  const { count, duration } = garland?.frames ?? { count: 1, duration: 1000 };
  return {
    appear,
    garlandFrame: Math.floor((seconds * 1000) / duration) % count,
    star: Math.min(1, stage),
  };
}

/** The glass over the rods with its garland, and the star on top of it. */
export function highlightsTreeFrontPaint(
  context: PictureContext,
  { cover, garland, sheen, starLit, starOff }: FrontPictures,
  { appear, garlandFrame, star }: HighlightsTreeFront,
): void {
  // With a size the picture is a square around the star's centre; without one it fills the scene.
  // A null picture is skipped.
  const paint = (picture: DrawnPicture | null, opacity: number, size?: number) => {
    if (!picture || opacity <= 0) return;
    context.globalAlpha = opacity;
    if (size) context.drawImage(picture, AXIS - size / 2, STAR - size / 2, size, size);
    else context.drawImage(picture, 0, 0, WIDTH, HEIGHT);
  };
  paint(cover, 0.5 + 0.5 * appear);
  paint(sheen, appear * (0.55 + 0.2 * star));
  // The garland paints itself, so its alpha has to be set beforehand.
  context.globalAlpha = appear * (0.35 + 0.65 * star);
  garland?.paint(context, garlandFrame);
  paint(starOff, 1, STAR_SIZE);
  paint(starLit, star, STAR_SIZE);
}

/** The rods as the shader draws them, for a phone without one. */
export function highlightsTreeRodsPaint(
  context: PictureContext,
  atlas: DrawnPicture,
  { fills, lightState, rise }: Shine,
): void {
  // Atlas pixels for each unit of the scene: only the source rectangle is scaled by it, the target
  // stays in scene units.
  const density = atlas.width / HIGHLIGHTS_TREE_ATLAS_WIDTH;
  const bands = highlightsTreeSceneBands(rise);
  const margin = HIGHLIGHTS_TREE_ROD_MARGIN;
  sprites.forEach(({ atlasX, rod, width, x }, index) => {
    const own = bands[index];
    if (!own?.length) return;
    // The previous rod's light may have left a lower alpha.
    context.globalAlpha = 1;
    for (const { from, to, offset } of own) {
      if (to - from < 0.01) continue;
      const source = [atlasX, from + offset, width, to - from].map((value) => value * density);
      const [left = 0, top = 0, across = 0, down = 0] = source;
      context.drawImage(atlas, left, top, across, down, x, from, width, to - from);
    }
    const top = own[2]?.from ?? 0;
    const bottom = own[0]?.to ?? 0;
    const inner = [x + margin + 1, width - 2 * margin - 2] as const;
    const shade = context.createLinearGradient(0, top, 0, bottom);
    shade.addColorStop(0, colorRaw(15, 12, 28, 0));
    // Darkens the foot by the light it misses: an exposure of 0.25 gives 0.6 * 0.75 = 0.45.
    shade.addColorStop(1, colorRaw(15, 12, 28, 0.6 * (1 - (rod.exposures[0] ?? 1))));
    context.fillStyle = shade;
    context.fillRect(inner[0], top + 14, inner[1], bottom - top - 16);

    const light = highlightsTreeLightFactor(rod, lightState);
    // Light climbs from the foot: with top 300, bottom 700 and a fill of 0.5 it begins at row 500.
    const filled = (bottom - top) * (fills[index] ?? 0);
    if (light * filled <= 0) return;
    const lamp = context.createLinearGradient(0, top, 0, top + 260);
    lamp.addColorStop(0, colorRaw(226, 244, 60, 0.9));
    lamp.addColorStop(1, colorRaw(74, 112, 8, 0.6));
    const core = context.createLinearGradient(0, top, 0, top + 200);
    core.addColorStop(0, colorRaw(255, 255, 226, 0.95));
    core.addColorStop(1, colorRaw(220, 240, 90, 0.25));
    context.globalAlpha = Math.min(1, light * 1.4);
    for (const [fill, inset] of [
      [lamp, 0],
      [core, inner[1] * 0.36],
    ] as const) {
      // The core is inset by 0.36 on both sides, which leaves 28% of the inner width.
      const across = inner[1] - 2 * inset;
      const from = Math.max(top + 4 + inset, bottom - filled);
      context.fillStyle = fill;
      context.beginPath();
      // A fill shorter than 4 pixels would make the height negative, hence the 0.
      context.roundRect(inner[0] + inset, from, across, Math.max(0, bottom - 4 - from), across / 2);
      context.fill();
    }
  });
}
