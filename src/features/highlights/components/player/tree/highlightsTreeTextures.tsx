/*
 * Loads the tree's pictures and shares them through context. The provider makes one live cell for
 * each picture and keeps the cells as long as it is mounted, while `TexturesLoader` is mounted
 * only when the tree is needed and fills them. Readers find a cell by its picture and follow it,
 * so they must cope with `undefined` before loading and after release. The garland goes through a
 * context of its own, with no cell.
 */
import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { type DrawnPicture, displayPixelRatio } from '#/platform/drawnPicture';
import { type Live, liveMake } from '#/shared/other/core/live';
import { type HighlightsPicture, highlightsPictureLoad } from '../../../art/pictures';
import { treeAtlasPicture } from '../../../art/tree/treeAtlas';
import { treeGarlandPicture } from '../../../art/tree/treeGarland';
import { treeGlowPicture } from '../../../art/tree/treeGlow';
import {
  treeGlassCoverPicture,
  treePlinthPicture,
  treeSheenPicture,
  treeSunkPicture,
} from '../../../art/tree/treeScene';
import { treeStarLitPicture, treeStarOffPicture } from '../../../art/tree/treeStar';
import { highlightsStore } from '../../../core/highlightsStore';
import { useHighlightsFrame } from '../highlightsFrame';
import { highlightsTreePose } from './highlightsTreeLayout';

/**
 * These picture objects are also the keys of the map of cells, so a lookup needs the very same
 * object.
 */
export const HIGHLIGHTS_TREE_SUNK = treeSunkPicture;
export const HIGHLIGHTS_TREE_PLINTH = treePlinthPicture;
export const HIGHLIGHTS_TREE_GLASS_COVER = treeGlassCoverPicture;
export const HIGHLIGHTS_TREE_ROD_SPRITES = treeAtlasPicture;
export const HIGHLIGHTS_TREE_SHEEN = treeSheenPicture;
export const HIGHLIGHTS_TREE_STAR_OFF = treeStarOffPicture;
export const HIGHLIGHTS_TREE_STAR_LIT = treeStarLitPicture;
export const HIGHLIGHTS_TREE_GLOW = treeGlowPicture;

/** What a tree needs that was lit before; another one is first seen sunk. */
const LIT_IMAGES = [
  HIGHLIGHTS_TREE_PLINTH,
  HIGHLIGHTS_TREE_GLASS_COVER,
  HIGHLIGHTS_TREE_ROD_SPRITES,
  HIGHLIGHTS_TREE_SHEEN,
  HIGHLIGHTS_TREE_STAR_OFF,
  HIGHLIGHTS_TREE_STAR_LIT,
  HIGHLIGHTS_TREE_GLOW,
];
const IMAGES = [HIGHLIGHTS_TREE_SUNK, ...LIT_IMAGES];

/**
 * `set` is handed to the loader on its own, as a callback, so it must work without its cell as
 * `this`.
 */
type Cell = Live<DrawnPicture | undefined> & { set: (image: DrawnPicture | undefined) => void };

/** A cell for each picture, empty until it is painted. */
type HighlightsTreeTextures = ReadonlyMap<HighlightsPicture, Cell>;

const HighlightsTreeTexturesContext = createContext<HighlightsTreeTextures | null>(null);
/**
 * Here null is an ordinary value, so its hook doesn't throw as the one for the textures does.
 */
const HighlightsTreeGarlandContext = createContext<HighlightsPicture | null>(null);

export function useHighlightsTreeTextures(): HighlightsTreeTextures {
  const textures = use(HighlightsTreeTexturesContext);
  if (!textures) throw new Error('useHighlightsTreeTextures is used outside of the player');
  return textures;
}

/** The garland paints its frames itself; there is none until the tree is needed. */
export function useHighlightsTreeGarland(): HighlightsPicture | null {
  return use(HighlightsTreeGarlandContext);
}

export function highlightsTreeTexture(
  textures: HighlightsTreeTextures,
  source: HighlightsPicture,
): Cell {
  const cell = textures.get(source);
  // Each picture in `IMAGES` has a cell even if it isn't loaded: for a tree lit before, the sunk
  // one just stays empty.
  if (!cell) throw new Error('The tree has no such image');
  return cell;
}

/** Pixels for each unit of the scene, as the tree is at its largest: while it is unlit. */
export function useHighlightsTreeDensity(): number {
  const frame = useHighlightsFrame();
  return highlightsTreePose(false, 0, frame).zoom * frame.scale * displayPixelRatio();
}

type HighlightsTreeTexturesProviderProps = { children: ReactNode; isNeeded: boolean };

/** Holds the pictures of the tree while it is needed; they are painted one after another. */
export function HighlightsTreeTexturesProvider({
  children,
  isNeeded,
}: HighlightsTreeTexturesProviderProps) {
  // The map is made once, so a painted picture reaches its readers through its cell and not by a
  // new context value.
  const [textures] = useState<HighlightsTreeTextures>(
    () => new Map(IMAGES.map((source) => [source, liveMake<DrawnPicture | undefined>(undefined)])),
  );
  return (
    <HighlightsTreeTexturesContext value={textures}>
      <HighlightsTreeGarlandContext value={isNeeded ? treeGarlandPicture : null}>
        {isNeeded && <TexturesLoader textures={textures} />}
        {children}
      </HighlightsTreeGarlandContext>
    </HighlightsTreeTexturesContext>
  );
}

/**
 * A component and not a hook, so that unmounting it releases the pictures while the provider and
 * its cells live on.
 */
function TexturesLoader({ textures }: { textures: HighlightsTreeTextures }) {
  const density = useHighlightsTreeDensity();
  // Read once: lighting the tree meanwhile must not change the list, which would release and load
  // everything again.
  const [sources] = useState(() => (highlightsStore.getState().isTreeLit ? LIT_IMAGES : IMAGES));
  // A new density releases all the pictures and loads them again at the new scale.
  useEffect(() => {
    const frees = sources.map((source) => {
      const cell = highlightsTreeTexture(textures, source);
      const free = highlightsPictureLoad(source, { scale: density }, cell.set);
      return () => {
        // The cell is emptied before the picture is freed, so that its readers let go of it first.
        cell.set(undefined);
        free();
      };
    });
    return () => {
      for (const free of frees) free();
    };
  }, [density, sources, textures]);
  return null;
}
