import { highlightsTreeSceneRowAt } from './highlightsTreeCamera';
import { highlightsTreeRodRise } from './highlightsTreeLights';
import { HIGHLIGHTS_TREE_SCENE_SPRITES, type HighlightsTreeSprite } from './highlightsTreeScene';

/** A pixel between the rows `from` and `to` shows the atlas's row that lies `offset` further. */
type Band = { from: number; to: number; offset: number };

const sprites = HIGHLIGHTS_TREE_SCENE_SPRITES;

/** The atlas holds the rods' pictures, and from this row on the strips of their bodies. */
export const HIGHLIGHTS_TREE_ATLAS_STRIPS = Math.max(...sprites.map(({ height }) => height)) + 4;
export const HIGHLIGHTS_TREE_ATLAS_HEIGHT =
  HIGHLIGHTS_TREE_ATLAS_STRIPS + Math.max(...sprites.map(({ strip }) => strip.height)) + 2;
export const HIGHLIGHTS_TREE_ATLAS_WIDTH = sprites.reduce((sum, { width }) => sum + width, 0);

/** A rod that stands lower than at rest, or is stretched: its dome moves, its body stays. */
export function highlightsTreeSceneParts(
  { height, junction, rod, strip, tip, y }: HighlightsTreeSprite,
  rise: number,
): { body: Band; strip: Band; dome: Band } {
  const shift = highlightsTreeSceneRowAt(rod, rise * rod.height) - tip;
  const bottom = y + height;
  const moved = junction + shift;
  return {
    body: { from: Math.min(bottom, Math.max(moved, junction)), to: bottom, offset: -y },
    strip: {
      from: Math.min(junction, Math.max(moved, strip.y)),
      to: junction,
      offset: HIGHLIGHTS_TREE_ATLAS_STRIPS - strip.y,
    },
    dome: { from: y + shift, to: Math.min(moved, bottom), offset: -y - shift },
  };
}

/** The bands of each rod from the lowest to the highest; none for a hidden one. */
export function highlightsTreeSceneBands(rise: number): Band[][] {
  return sprites.map((sprite) => {
    const own = highlightsTreeRodRise(sprite.rod, rise);
    if (own <= 0) return [];
    const { body, strip, dome } = highlightsTreeSceneParts(sprite, own);
    return [body, strip, dome];
  });
}
