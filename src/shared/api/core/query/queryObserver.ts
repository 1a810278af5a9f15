/*
 * Builds an observer on the shared query client that follows one entry without a component. The
 * caller's options are laid over the configuration, but the `enabled` of both is folded into one
 * function. The configuration also decides which kind of observer is made. Making one fetches
 * nothing yet: that begins with `subscribe`, and the function it returns ends it.
 */
import {
  InfiniteQueryObserver,
  QueryObserver,
  type QueryObserverOptions,
  type QueryObserverResult,
} from '@tanstack/react-query';
import { generalStore } from '#/shared/other/store/generalStore';
import { isLoggedIn } from '../session/apiSession';
import { queryClient } from './queryClient';
import type { QueryEnabled } from './queryConfig';
import { queryConfigIsEnabled, queryConfigIsInfinite } from './queryConfigIs';
import type { QueryFetchable } from './queryFetchable';

export type QueryObservable<Data> = QueryFetchable<Data> & { enabled: QueryEnabled };

export type QueryObserverSettings<Data, Selected> = {
  select?: (data: Data) => Selected;
  /** False: the observer keeps the entry in use without ever fetching. */
  enabled?: boolean;
} & Pick<QueryObserverOptions, 'notifyOnChangeProps' | 'refetchInterval' | 'refetchOnMount'>;

type QueryObserverHandle<Selected> = {
  subscribe: (listener: (result: QueryObserverResult<Selected, Error>) => void) => () => void;
  getCurrentResult: () => QueryObserverResult<Selected, Error>;
};

/** Follows an entry outside screens; fetches by the configuration's own rules while subscribed. */
export function queryObserver<Data, Selected = Data>(
  config: QueryObservable<Data>,
  options: QueryObserverSettings<Data, Selected> = {},
): QueryObserverHandle<Selected> {
  // A function and not a value: the library calls it again whenever it decides on a fetch, so a
  // later login or other features count without a new observer. The caller's `enabled: false` wins
  // over the configuration.
  const isEnabled = () =>
    options.enabled !== false &&
    queryConfigIsEnabled(config, {
      features: generalStore.getState().features ?? {},
      isLoggedIn: isLoggedIn(),
      queryKey: config.queryKey,
    });
  // biome-ignore lint/suspicious/noExplicitAny: both kinds of observers take both kinds' options
  const merged: any = { ...config, ...options, enabled: isEnabled };
  return queryConfigIsInfinite(config)
    ? (new InfiniteQueryObserver(queryClient, merged) as QueryObserverHandle<Selected>)
    : new QueryObserver(queryClient, merged);
}
