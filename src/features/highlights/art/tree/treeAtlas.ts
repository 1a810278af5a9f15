/*
 * Paints two pieces for each rod of the scene: the whole rod at the top of the atlas, and below it
 * a strip of plain body. Both are drawn in the scene's coordinates and shifted to the sprite's
 * column, with a clip that keeps them inside their own box.
 */
import type { PictureContext } from '#/platform/drawnPicture';
import {
  HIGHLIGHTS_TREE_ATLAS_HEIGHT,
  HIGHLIGHTS_TREE_ATLAS_STRIPS,
  HIGHLIGHTS_TREE_ATLAS_WIDTH,
} from '../../components/player/tree/highlightsTreeBands';
import {
  highlightsTreeSceneImageColumn,
  highlightsTreeSceneSpan,
} from '../../components/player/tree/highlightsTreeCamera';
import {
  HIGHLIGHTS_TREE_ROD_RADIUS,
  HIGHLIGHTS_TREE_SCENE_SPRITES,
  type HighlightsTreeSprite,
} from '../../components/player/tree/highlightsTreeScene';
import type { HighlightsPicture } from '../pictures';
import { type TreeRodShape, treeRodPaint } from './treeGlass';

/** The rod at rest, in the tree's picture. */
export function treeRodShape({
  height,
  junction,
  rod,
  tip,
  y,
}: HighlightsTreeSprite): TreeRodShape {
  return {
    column: highlightsTreeSceneImageColumn(rod.cameraX, rod.cameraZ),
    halfWidth: highlightsTreeSceneSpan(HIGHLIGHTS_TREE_ROD_RADIUS, rod.cameraZ),
    tip,
    junction,
    bottom: y + height,
  };
}

function spritePaint(context: PictureContext, sprite: HighlightsTreeSprite) {
  const { atlasX, height, strip, width, x, y } = sprite;
  const shape = treeRodShape(sprite);
  context.save();
  context.beginPath();
  context.rect(atlasX, 0, width, height);
  context.clip();
  // The clip was set in atlas coordinates and stays put; only what follows is shifted, so that the
  // scene's x, y lands on atlasX, 0.
  context.translate(atlasX - x, -y);
  treeRodPaint(context, shape);
  context.restore();

  // The strip is the middle of a body that is longer on both sides.
  context.save();
  context.beginPath();
  context.rect(atlasX, HIGHLIGHTS_TREE_ATLAS_STRIPS, width, strip.height + 1);
  context.clip();
  context.translate(atlasX - x, HIGHLIGHTS_TREE_ATLAS_STRIPS - strip.y);
  // Dome and foot must stay out of the strip. With strip.y at 200 the tip is at 140, the junction
  // at 150 and the dome's sheen ends at 155, so the colours change only across the rod.
  const bottom = strip.y + strip.height + 60;
  treeRodPaint(context, { ...shape, tip: strip.y - 60, junction: strip.y - 50, bottom });
  context.restore();
}

/** All rods beside each other, each as it stands in the scene. */
export const treeAtlasPicture: HighlightsPicture = {
  width: HIGHLIGHTS_TREE_ATLAS_WIDTH,
  height: HIGHLIGHTS_TREE_ATLAS_HEIGHT,
  paint: (context) => {
    for (const sprite of HIGHLIGHTS_TREE_SCENE_SPRITES) spritePaint(context, sprite);
  },
};
