import { useEffect, useEffectEvent, useState } from 'react';
import { type DrawnPicture, type PictureContext, pictureDraw } from '#/platform/drawnPicture';
import { type Live, liveMake } from '#/shared/other/core/live';
import { type HighlightsPicture, highlightsPictureLoad } from '../../../art/pictures';
import type { HighlightsSparkSprites } from '../highlightsContexts';
import { HIGHLIGHTS_SPARK_SPRITE_SIZE, highlightsSparkSpritePaint } from './highlightsSparkSprite';
import { HighlightsSparkColor } from './highlightsSparks';

/**
 * What `paint` draws, as a picture of that size in pixels; undefined until it is there. It is drawn
 * anew when one of `dependencies` changes, and freed with its owner.
 */
function useHighlightsTexture(
  paint: (context: PictureContext) => void,
  { width, height }: { width: number; height: number },
  dependencies: readonly unknown[] = [],
): Live<DrawnPicture | undefined> {
  const [texture] = useState(() => liveMake<DrawnPicture | undefined>(undefined));
  const draw = useEffectEvent(() => pictureDraw(width, height, paint));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names what the drawing shows
  useEffect(() => {
    const picture = draw();
    texture.set(picture);
    return () => {
      texture.set(undefined);
      picture.close();
    };
  }, [height, texture, width, ...dependencies]);
  return texture;
}

/** The picture in memory; undefined until it is painted. It is freed with its owner. */
export function useHighlightsDecodedImage(
  picture: HighlightsPicture | undefined,
): DrawnPicture | undefined {
  const [image, setImage] = useState<DrawnPicture>();
  useEffect(() => {
    if (!picture) return;
    const free = highlightsPictureLoad(picture, {}, setImage);
    return () => {
      setImage(undefined);
      free();
    };
  }, [picture]);
  return image;
}

const SPRITE_SIZE = { width: HIGHLIGHTS_SPARK_SPRITE_SIZE, height: HIGHLIGHTS_SPARK_SPRITE_SIZE };

/** The sprites of all sparks of a story, each drawn once. */
export function useHighlightsSparkSpritesMake(): HighlightsSparkSprites {
  const glow = useHighlightsTexture(
    highlightsSparkSpritePaint(HighlightsSparkColor.Glow),
    SPRITE_SIZE,
  );
  const lime = useHighlightsTexture(
    highlightsSparkSpritePaint(HighlightsSparkColor.Lime),
    SPRITE_SIZE,
  );
  const white = useHighlightsTexture(
    highlightsSparkSpritePaint(HighlightsSparkColor.White),
    SPRITE_SIZE,
  );
  const [sprites] = useState({ glow, lime, white });
  return sprites;
}
