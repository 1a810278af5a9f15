import type { ReactElement } from 'react';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { ScreenTabInsetProvider } from './ScreenTabInsetProvider';

/** What every tab screen stands in. */
export function tabContextRender({ children }: { children: ReactElement }): ReactElement {
  return (
    <QueryProvider>
      <ScreenTabInsetProvider>{children}</ScreenTabInsetProvider>
    </QueryProvider>
  );
}
