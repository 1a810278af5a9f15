/*
 * Reads a query configuration through the cache's own hook, after `useQueryRules` has merged in
 * the options and settled whether it may fetch and render now.
 */
import {
  type QueryKey,
  type UseQueryOptions,
  type UseQueryResult,
  useQuery as useCacheQuery,
} from '@tanstack/react-query';
import type { QueryConfig } from './queryConfig';
import { useQueryRules } from './useQueryRules';

export type QueryHookOptions<Data, Selected = Data> = Partial<
  Omit<
    UseQueryOptions<Data, Error, Selected, QueryKey>,
    'enabled' | 'queryKey' | 'queryFn' | 'select'
  >
> & {
  /**
   * False switches the query off; true can't switch on what the configuration or a covered screen
   * forbids.
   */
  enabled?: boolean;
  select?: (data: Data) => Selected;
  /** Goes on reading and drawing while a sheet lies over it. */
  staysBeneathSheets?: boolean;
};

export function useQuery<Data, Selected = Data>(
  config: QueryConfig<Data>,
  options?: QueryHookOptions<NoInfer<Data>, Selected>,
): UseQueryResult<Selected, Error> {
  return useCacheQuery<Data, Error, Selected>(useQueryRules(config, options).rules);
}
