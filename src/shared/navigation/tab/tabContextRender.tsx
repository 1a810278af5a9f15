import { type ReactElement, type ReactNode, use, useMemo } from 'react';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { StyleScopeProvider } from '#/shared/designSystem/core/style/StyleScope';
import { HeaderHeightContext } from '../core/headerContexts';
import { useScreenInsets } from '../core/useScreenInsets';

/** Gives a tab screen the insets of any screen, but for the bottom, which the tab bar takes. */
function ScreenTabInsetProvider({ children }: { children: ReactNode }) {
  const screenInsets = useScreenInsets(Boolean(use(HeaderHeightContext)));
  const insets = useMemo(() => ({ ...screenInsets, bottom: 0 }), [screenInsets]);
  return <StyleScopeProvider insets={insets}>{children}</StyleScopeProvider>;
}

/** What every tab screen stands in. */
export function tabContextRender({ children }: { children: ReactElement }): ReactElement {
  return (
    <QueryProvider>
      <ScreenTabInsetProvider>{children}</ScreenTabInsetProvider>
    </QueryProvider>
  );
}
