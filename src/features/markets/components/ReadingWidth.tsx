import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { StyleScopeProvider, useInsets } from '#/shared/designSystem';

/** Wider than this, the two ends of a row are hard to read as one line. */
const WIDTH_MAX = 720;

/** Keeps content in the middle of wide screens while lists still scroll from edge to edge. */
export function ReadingWidth({ children }: { children: ReactNode }) {
  const insets = useInsets();
  const { width } = useWindowDimensions();
  const side = (width - WIDTH_MAX) / 2;
  return (
    <StyleScopeProvider
      insets={{
        ...insets,
        left: Math.max(insets.left, side),
        right: Math.max(insets.right, side),
      }}
    >
      {children}
    </StyleScopeProvider>
  );
}
