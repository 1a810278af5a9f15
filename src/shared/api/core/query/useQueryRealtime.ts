import { type UseQueryResult, useQuery as useCacheQuery } from '@tanstack/react-query';
import type { QueryConfig } from './queryConfig';
import type { QueryHookOptions } from './useQuery';
import { useQueryRules } from './useQueryRules';

/**
 * For socket-fed data: follows the entry, and so keeps its feed, while it is wanted. A covered screen
 * goes on doing so, since what was typed there stands on that data.
 */
export function useQueryRealtime<Data, Selected = Data>(
  config: QueryConfig<Data>,
  options?: QueryHookOptions<NoInfer<Data>, Selected> & { subscribed?: boolean },
): UseQueryResult<Selected, Error> {
  const { isWanted, rules } = useQueryRules(config, options);
  const isKept = config.meta?.momentary ? rules.enabled : isWanted;
  return useCacheQuery<Data, Error, Selected>({
    ...rules,
    subscribed: isKept && options?.subscribed !== false,
  });
}
