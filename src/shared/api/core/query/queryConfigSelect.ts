/*
 * Makes a configuration whose fetch function doesn't ask a server but observes another query. On
 * its first run it subscribes to the source and answers with the selected piece, at once if the
 * source has settled, or else through a promise that the subscription settles later. From then on
 * the same subscription writes each new piece or failure into the derived entry, until the stop
 * registered under that entry's hash is called.
 */
import { CancelledError, type QueryKey } from '@tanstack/react-query';
import { type PromiseControlled, promiseMake } from '#/shared/other/core/promiseMake';
import { queryClient } from './queryClient';
import type { QueryConfig, QueryMeta } from './queryConfig';
import { queryConfigIsEnabled } from './queryConfigIs';
import { queryDataKeep } from './queryDataShare';
import { QUERY_WEEK, staleTimeRestored } from './queryDefaults';
import { queryEntryFail } from './queryErrorAll';
import { queryKeyHash } from './queryKeyMake';
import { queryMetaIsPersisted } from './queryMeta';
import { type QueryObservable, queryObserver } from './queryObserver';
import { queryRealtimeReplace } from './queryRealtimeStore';
import { queryUpdate } from './queryUpdate';

type QuerySelection<Data, Selected> = {
  queryKey: QueryKey;
  select: (data: Data) => Selected;
  meta?: QueryMeta;
};

/** A piece of another query's data under a key of its own; follows its source and never asks itself. */
export function queryConfigSelect<Data, Selected>(
  source: QueryObservable<Data> & { meta?: QueryMeta },
  { queryKey, select, meta: ownMeta }: QuerySelection<Data, Selected>,
): QueryConfig<Selected> {
  // Where both define a field, the derived query's own one wins.
  const meta = { ...source.meta, ...ownMeta };
  const hash = queryKeyHash(queryKey);
  const entry = () => queryClient.getQueryCache().get(hash);

  async function fetchSelected(): Promise<Selected> {
    let pending: PromiseControlled<Selected> | undefined;
    // `errorUpdatedAt` is watched so that a further failure with the same error is passed on too.
    const observer = queryObserver(source, {
      select,
      notifyOnChangeProps: ['status', 'data', 'error', 'errorUpdatedAt'],
    });

    const unsubscribe = observer.subscribe((result) => {
      if (result.status === 'success') {
        pending?.resolve(result.data);
        queryUpdate<Selected>(config, result.data);
      } else if (result.status === 'error') {
        pending?.reject(result.error);
        // Looked up at the time of the failure, as the entry may have left the cache since the
        // fetch began.
        const derived = entry();
        if (derived) queryEntryFail(derived, result.error);
      }
    });
    // Whoever still waits for a first answer has to be rejected here: once unsubscribed, nothing
    // else would settle that promise.
    queryRealtimeReplace(hash, () => {
      pending?.reject(new CancelledError());
      unsubscribe();
    });

    const result = observer.getCurrentResult();
    if (result.status === 'error') throw result.error;
    if (result.status === 'success') return result.data;
    // Made only when the source has no result yet; until then the listener finds `pending`
    // undefined and just writes to the entry.
    pending = promiseMake<Selected>();
    return pending.value;
  }

  const config: QueryConfig<Selected> = {
    queryKey,
    meta,
    gcTime: queryMetaIsPersisted(meta) ? QUERY_WEEK : 0,
    staleTime: staleTimeRestored(Number.POSITIVE_INFINITY, meta),
    structuralSharing: queryDataKeep,
    // The source keeps the rules of the network and its own retries.
    networkMode: 'always',
    retry: false,
    // The source's rule decides, and it is given the source's key, since it may read the key of
    // the query it was written for.
    enabled: (context) => queryConfigIsEnabled(source, { ...context, queryKey: source.queryKey }),
    onRefresh: source.onRefresh,
    queryFn: fetchSelected,
  };
  return config;
}
