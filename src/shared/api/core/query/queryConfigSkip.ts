import { skipToken } from '@tanstack/react-query';
import type { QueryConfig, QueryConfigInfinite } from './queryConfig';
import { queryConfigInfiniteMake } from './queryConfigInfiniteMake';
import { queryConfigMake } from './queryConfigMake';
import { queryKeyMake } from './queryKeyMake';

async function refreshNothing() {}

/** Stands where a configuration is expected and nothing is to be fetched. */
export function queryConfigSkip(_replaced?: unknown): QueryConfig<never> {
  return queryConfigMake<never>({
    queryKey: queryKeyMake(queryConfigSkip, {}),
    queryFn: skipToken,
    enabled: false,
    onRefresh: refreshNothing,
  });
}

// Not used yet: for paged lists that wait for a parameter.
export function queryConfigSkipInfinite(_replaced?: unknown): QueryConfigInfinite<never, never> {
  return queryConfigInfiniteMake<never, never>({
    queryKey: queryKeyMake(queryConfigSkipInfinite, {}),
    queryFn: skipToken,
    enabled: false,
    onRefresh: refreshNothing,
    initialPageParam: undefined as never,
    getNextPageParam: () => undefined,
  });
}
