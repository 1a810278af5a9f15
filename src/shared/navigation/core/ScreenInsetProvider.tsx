import { type ReactNode, use } from 'react';
import { StyleScopeProvider } from '#/shared/designSystem/core/style/StyleScope';
import { HeaderHeightContext } from './headerContexts';
import { useScreenInsets } from './useScreenInsets';

/** Gives what lies around a screen's own shell the screen's insets. */
export function ScreenInsetProvider({ children }: { children: ReactNode }) {
  const insets = useScreenInsets(Boolean(use(HeaderHeightContext)));
  return <StyleScopeProvider insets={insets}>{children}</StyleScopeProvider>;
}
