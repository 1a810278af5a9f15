import { type QueryFunctionContext, type QueryKey, skipToken } from '@tanstack/react-query';
import type { QueryConfigInfinite, QueryConfigInput } from './queryConfig';
import { QUERY_MINUTE, queryDefaults } from './queryDefaults';
import { queryKeyHash } from './queryKeyMake';
import { queryRealtimeReplace, queryRealtimeStop } from './queryRealtimeStore';

type QueryConfigInfiniteInput<PageData, PageParam> = QueryConfigInput<
  QueryConfigInfinite<PageData, PageParam>
> & {
  /** A live subscription that lasts while the query is in use. */
  subscribeFn?: () => () => void;
};

export function queryConfigInfiniteMake<PageData, PageParam = number>({
  subscribeFn,
  ...config
}: QueryConfigInfiniteInput<PageData, PageParam>): QueryConfigInfinite<PageData, PageParam> {
  const { queryFn, initialPageParam } = config;

  function fetchSubscribed(context: QueryFunctionContext<QueryKey, PageParam>) {
    if (queryFn === skipToken) throw new Error('A skipped query was fetched');
    if (subscribeFn && context.pageParam === initialPageParam) {
      const hash = queryKeyHash(config.queryKey);
      queryRealtimeStop(hash);
      queryRealtimeReplace(hash, subscribeFn());
    }
    return queryFn(context);
  }

  return {
    ...config,
    ...queryDefaults(config, QUERY_MINUTE),
    queryFn: subscribeFn && queryFn !== skipToken ? fetchSubscribed : queryFn,
  };
}
