/*
 * Builds the configuration of a paged query by wrapping its `queryFn` in layers. The inner one
 * follows shifting offsets, the next decides which pages a reread really asks for, and the outer
 * one, present only with `subscribeFn`, opens the live subscription. A skipped query passes
 * through unwrapped, so that the library still recognises its token.
 */
import {
  type InfiniteData,
  type QueryFunctionContext,
  type QueryKey,
  skipToken,
} from '@tanstack/react-query';
import { getNextPageParam, type Page } from './page';
import { pageFollowMake } from './pageFollow';
import { pagesRereadMake } from './pagesReread';
import type { QueryConfigInfinite, QueryConfigInput } from './queryConfig';
import { QUERY_MINUTE, queryDefaults } from './queryDefaults';
import { queryGetState } from './queryGet';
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
}: QueryConfigInfiniteInput<PageData, PageParam>): QueryConfigInfinite<PageData, PageParam> & {
  asks: true;
} {
  const { initialPageParam } = config;
  const followed = queryFnFollow(config);
  // Must stay outside the offset layer: a page that is answered from the cache then never reaches
  // that layer or the service.
  const queryFn = followed === skipToken ? followed : pagesRereadMake(followed, config.queryKey);

  function fetchSubscribed(context: QueryFunctionContext<QueryKey, PageParam>) {
    if (queryFn === skipToken) throw new Error('A skipped query was fetched');
    // Only the first page opens the subscription, otherwise each further page would restart it.
    // The former one is stopped before `subscribeFn` runs, so the two don't overlap.
    if (subscribeFn && context.pageParam === initialPageParam) {
      const hash = queryKeyHash(config.queryKey);
      queryRealtimeStop(hash);
      queryRealtimeReplace(hash, subscribeFn());
    }
    return queryFn(context);
  }

  return {
    ...config,
    asks: true,
    ...queryDefaults(config, QUERY_MINUTE),
    // For `queryInvalidateRecord`.
    ...(followed !== config.queryFn && { rowsRead: config.queryFn }),
    queryFn: subscribeFn && queryFn !== skipToken ? fetchSubscribed : queryFn,
  };
}

/** Lists that are read by offset lose no rows when others come or go. */
function queryFnFollow<PageData, PageParam>({
  getNextPageParam: next,
  queryFn,
  queryKey,
}: QueryConfigInfiniteInput<PageData, PageParam>): typeof queryFn {
  // Offsets can be corrected only where the shared `getNextPageParam` does the paging. A list with
  // its own function, such as one with cursors, keeps its `queryFn`, which also leaves `rowsRead`
  // unset.
  if (queryFn === skipToken || (next as unknown) !== getNextPageParam) return queryFn;
  type Known = InfiniteData<Page, number>;
  return pageFollowMake(queryFn as unknown as Parameters<typeof pageFollowMake>[0], () => {
    const state = queryGetState<Known>({ queryKey });
    return { data: state?.data, isNextOnly: !!state?.fetchMeta?.fetchMore };
  }) as unknown as typeof queryFn;
}
