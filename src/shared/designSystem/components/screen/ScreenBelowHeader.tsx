import { type ReactNode, use, useMemo } from 'react';
import { ScreenContext, ScreenHeaderContext } from './ScreenContext';

/** Makes its subtree behave as content that is placed below the header. */
export function ScreenBelowHeader({ children }: { children?: ReactNode }) {
  const screen = use(ScreenContext);
  const header = use(ScreenHeaderContext);
  const value = useMemo(() => screen && { ...screen, isHeaderOverlay: false }, [screen]);
  return (
    <ScreenContext value={value}>
      <ScreenHeaderContext value={screen?.isHeaderOverlay ? null : header}>
        {children}
      </ScreenHeaderContext>
    </ScreenContext>
  );
}
