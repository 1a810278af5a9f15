import { queryClient } from './queryClient';
import type { QueryKeyed } from './queryConfig';

/** Empties the entry; when it is in use it is fetched again. */
export function queryReset(config: QueryKeyed): void {
  void queryClient.resetQueries({ queryKey: config.queryKey, exact: true });
}
