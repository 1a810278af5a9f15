/*
 * Reads what the shared cache holds under a configuration's key, without subscribing to it.
 */
import type { QueryState } from '@tanstack/react-query';
import { queryClient } from './queryClient';
import type { QueryKeyed } from './queryConfig';

/** The entry's current data, if any; never fetches. */
export function queryGet<Data>(config: QueryKeyed<Data>): Data | undefined {
  // The cast isn't checked at run time: the type comes from the configuration alone.
  return queryClient.getQueryData(config.queryKey) as Data | undefined;
}

/**
 * Tells a failed or invalidated entry from a good one, which the data alone can't; undefined when
 * there is no entry.
 */
export function queryGetState<Data>(config: QueryKeyed<Data>): QueryState<Data, Error> | undefined {
  return queryClient.getQueryState<Data>(config.queryKey);
}
