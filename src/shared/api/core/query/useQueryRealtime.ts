import { type UseQueryResult, useQuery as useCacheQuery } from '@tanstack/react-query';
import type { QueryConfig } from './queryConfig';
import type { QueryHookOptions } from './useQuery';
import { useQueryRules } from './useQueryRules';

/** For socket-fed data: follows the entry, and so keeps its feed, only while the screen is shown. */
export function useQueryRealtime<Data, Selected = Data>(
  config: QueryConfig<Data>,
  options?: QueryHookOptions<NoInfer<Data>, Selected> & { subscribed?: boolean },
): UseQueryResult<Selected, Error> {
  const merged = useQueryRules(config, options);
  return useCacheQuery<Data, Error, Selected>({
    ...merged,
    subscribed: merged.enabled && options?.subscribed !== false,
  });
}
