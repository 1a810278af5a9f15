import { focusManager, type InvalidateQueryFilters } from '@tanstack/react-query';
import { noop } from '#/shared/other/core/noop';
import { queryClient } from './queryClient';
import type { QueryEntry, QueryKeyed } from './queryConfig';
import { type QueryKeyFunction, queryKeyMakePartial } from './queryKeyMake';

/**
 * While nobody is there, what is in use is read at the next touch: to read it for every event would keep
 * the session of a phone that lies about alive.
 */
function invalidate(filters: InvalidateQueryFilters): Promise<void> {
  const refetchType = focusManager.isFocused() ? 'active' : 'none';
  return queryClient.invalidateQueries({ refetchType, ...filters });
}

/** What is being read and is to be read again afterwards. */
const readAgain = new WeakMap<QueryEntry, Promise<void>>();

/**
 * The library begins neither a first load anew nor what is read out of view. Their answers may be from
 * before the change, and would count as current.
 */
function readAgainAfterLoad(entry: QueryEntry): Promise<void> {
  const reading =
    readAgain.get(entry) ??
    Promise.resolve(entry.promise)
      .catch(noop)
      .then(() => {
        readAgain.delete(entry);
        if (entry.state.data === undefined) return undefined;
        return invalidate({ predicate: (each) => each === entry });
      });
  readAgain.set(entry, reading);
  return reading;
}

/** Marks entries stale. Resolves after the refetch of those in use, whether that fails or not. */
export async function queryInvalidateMatching(filters: InvalidateQueryFilters): Promise<void> {
  const isFirst = ({ state }: QueryEntry) => state.data === undefined;
  const reading = queryClient
    .getQueryCache()
    .findAll({ ...filters, fetchStatus: 'fetching' })
    .filter((entry) => isFirst(entry) || !entry.isActive());
  const readings = reading.map((entry) => {
    const done = readAgainAfterLoad(entry);
    // Nobody waits for what is out of view.
    return isFirst(entry) ? done : undefined;
  });
  await Promise.all([invalidate(filters), ...readings]);
}

/** The same for one entry. */
export function queryInvalidate(config: QueryKeyed): Promise<void> {
  return queryInvalidateMatching({ queryKey: config.queryKey, exact: true });
}

/** The same for what the trade socket brings: asking there is no activity, and somebody may be watching. */
export function queryInvalidateLive({ queryKey }: QueryKeyed): Promise<void> {
  return queryInvalidateMatching({ queryKey, exact: true, refetchType: 'active' });
}

/** The same for every entry of a configuration function, whatever its parameters. */
export function queryInvalidateAll(fn: QueryKeyFunction): Promise<void> {
  return queryInvalidateMatching({ queryKey: queryKeyMakePartial(fn) });
}
