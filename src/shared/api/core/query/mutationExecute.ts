import { contextBind } from '#/platform/asyncContext';
import type { MutationConfig } from './mutationConfigMake';
import { queryClient } from './queryClient';

/** Runs a mutation outside any screen. */
export async function mutationExecute<Result, Variables>(
  config: MutationConfig<Result, Variables>,
  variables: Variables,
): Promise<Result> {
  const cache = queryClient.getMutationCache();
  // With a lifetime of 0 the cache would ask again and again whether it has ended.
  const mutation = cache.build(queryClient, {
    ...config,
    gcTime: Number.POSITIVE_INFINITY,
    mutationFn: contextBind(config.mutationFn),
  });
  try {
    return await mutation.execute(variables);
  } finally {
    cache.remove(mutation);
  }
}
