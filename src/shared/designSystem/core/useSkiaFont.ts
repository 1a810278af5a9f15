import { useEffect, useState } from 'react';
import { fontLoad } from '#/platform/fonts';
import {
  FONT_INERTA_BOLD,
  FONT_INTER_MEDIUM,
  FONT_INTER_REGULAR,
  FONT_MONTSERRAT_EXTRABOLD,
} from './theme/font';

const drawable = new Set([FONT_INERTA_BOLD, FONT_INTER_MEDIUM, FONT_MONTSERRAT_EXTRABOLD]);

// Not used yet: for text on a drawing surface that must follow a font's loading.
/** The font of a 2-D drawing surface; nothing until its file has loaded. */
export function useSkiaFont(family: string, size: number): string | undefined {
  const face = drawable.has(family as typeof FONT_INTER_MEDIUM) ? family : FONT_INTER_REGULAR;
  const [font, setFont] = useState<string>();
  useEffect(() => {
    let isCurrent = true;
    fontLoad(face, size).then(
      (loaded) => isCurrent && setFont(loaded),
      // Without the file the surface draws in its own font.
      () => isCurrent && setFont(`${size}px sans-serif`),
    );
    return () => {
      isCurrent = false;
    };
  }, [face, size]);
  return font;
}
