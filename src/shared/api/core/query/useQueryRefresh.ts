import { use, useEffect } from 'react';
import { QueryContext, type QueryRefreshable } from './QueryContext';

/** Lets a pull-to-refresh of the screen refresh this configuration while it is enabled. */
export function useQueryRefresh(enabled: boolean | undefined, config: QueryRefreshable): void {
  const context = use(QueryContext);
  useEffect(() => {
    if (enabled === false || !context) return;
    context.add(config);
    return () => context.remove(config);
  }, [context, enabled, config]);
}
