import { queryClient } from '#/shared/api/core/query/queryClient';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';

/** Shows what was just stored, and drops a read that began before. */
export function authPinQueryReplace<Data>(config: QueryConfig<Data>, data: NoInfer<Data>): void {
  queryUpdate(config, data);
  void queryClient.cancelQueries({ queryKey: config.queryKey, exact: true });
}
