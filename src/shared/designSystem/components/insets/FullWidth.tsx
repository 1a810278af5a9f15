import { type ReactNode, useMemo } from 'react';
import {
  SCREEN_INSET_MIN,
  SCREEN_PADDING_LEFT,
  SCREEN_PADDING_RIGHT,
} from '../../core/style/insets';
import { StyleScopeProvider } from '../../core/style/StyleScope';
import { useInsets } from './useInsets';

/** Lets a screen take the sides of a wide window, too: for charts, and for what stands in columns. */
export function FullWidth({ children }: { children: ReactNode }) {
  const insets = useInsets();
  const wide = useMemo(() => {
    const { left, right } = insets.safeArea;
    return {
      ...insets,
      left: Math.max(SCREEN_PADDING_LEFT, left + SCREEN_INSET_MIN),
      right: Math.max(SCREEN_PADDING_RIGHT, right + SCREEN_INSET_MIN),
    };
  }, [insets]);
  return <StyleScopeProvider insets={wide}>{children}</StyleScopeProvider>;
}
