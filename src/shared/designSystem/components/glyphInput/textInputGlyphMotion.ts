import { FadeIn, LinearTransition } from 'react-native-reanimated';

export const textInputGlyphEntering = FadeIn.duration(120);

/** Larger glyphs have a longer way; separators follow at once, so that groups never look torn. */
export function textInputGlyphLayout(isSeparator: boolean, fontSize: number) {
  const duration = isSeparator ? 80 : Math.min(120 + fontSize, 200);
  return LinearTransition.duration(duration);
}
