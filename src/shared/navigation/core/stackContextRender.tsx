/*
 * Puts a screen within a query provider and, inside that, the provider of its insets, which depend
 * on the header's height.
 */
import type { ReactElement } from 'react';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { ScreenInsetProvider } from './ScreenInsetProvider';

/** What every registered screen stands in. */
export function stackContextRender({ children }: { children: ReactElement }): ReactElement {
  return (
    <QueryProvider>
      <ScreenInsetProvider>{children}</ScreenInsetProvider>
    </QueryProvider>
  );
}
