/*
 * Reads a paged list through the cache's own infinite hook, with the same rules as for single
 * queries: `useQueryRules` merges configuration and options, and keeps a covered screen from
 * fetching and rendering.
 */
import {
  type InfiniteData,
  type QueryKey,
  type UseInfiniteQueryOptions,
  type UseInfiniteQueryResult,
  useInfiniteQuery,
} from '@tanstack/react-query';
import type { QueryConfigInfinite } from './queryConfig';
import { useQueryRules } from './useQueryRules';

type QueryInfiniteHookOptions<PageData, PageParam, Selected> = Partial<
  Omit<
    UseInfiniteQueryOptions<PageData, Error, Selected, QueryKey, PageParam>,
    'enabled' | 'queryKey' | 'queryFn' | 'select'
  >
> & {
  enabled?: boolean;
  /**
   * Gets all pages loaded so far, not one page. Without it the result is those pages as they are.
   */
  select?: (data: InfiniteData<PageData, PageParam>) => Selected;
};

export function useQueryInfinite<
  PageData,
  PageParam = number,
  Selected = InfiniteData<PageData, PageParam>,
>(
  config: QueryConfigInfinite<PageData, PageParam>,
  options?: QueryInfiniteHookOptions<NoInfer<PageData>, NoInfer<PageParam>, Selected>,
): UseInfiniteQueryResult<Selected, Error> {
  return useInfiniteQuery<PageData, Error, Selected, QueryKey, PageParam>(
    useQueryRules(config, options).rules,
  );
}
