import { type ReactNode, useContext } from 'react';
import { StyleScopeProvider } from '#/shared/designSystem/core/style/StyleScope';
import { HeaderHeightContext } from './headerContexts';
import { useScreenInsets } from './useScreenInsets';

/** Gives what lies around a screen's own shell the screen's insets. */
export function ScreenInsetProvider({ children }: { children: ReactNode }) {
  const insets = useScreenInsets(Boolean(useContext(HeaderHeightContext)));
  return <StyleScopeProvider insets={insets}>{children}</StyleScopeProvider>;
}
