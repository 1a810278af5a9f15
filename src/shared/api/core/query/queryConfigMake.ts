/*
 * Completes the configuration of an unpaged query. The focus rule stands before the caller's
 * fields, so they can replace it, while `queryDefaults` is spread after them. A caller's own
 * `staleTime` also switches off the one-minute rule on focus.
 */
import type { QueryConfig, QueryConfigAsking, QueryConfigInput } from './queryConfig';
import { QUERY_MINUTE, QUERY_WEEK, queryDefaults } from './queryDefaults';
import { queryMetaIsPersisted } from './queryMeta';

export function queryConfigMake<Data>(
  config: QueryConfigInput<QueryConfig<Data>>,
): QueryConfigAsking<Data> {
  const gcTime = queryMetaIsPersisted(config.meta) ? QUERY_WEEK : QUERY_MINUTE;
  return {
    // Who comes back to the app may have used another phone meanwhile.
    refetchOnWindowFocus: (entry) =>
      config.staleTime === undefined && entry.isStaleByTime(QUERY_MINUTE) ? 'always' : true,
    ...config,
    ...queryDefaults(config, gcTime),
    asks: true,
  };
}
