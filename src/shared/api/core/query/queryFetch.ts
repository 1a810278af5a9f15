import { actionStep } from '#/shared/action/actionStep';
import { queryClient } from './queryClient';
import { queryConfigIsInfinite } from './queryConfigIs';
import type { QueryFetchable, QueryFetchOptions } from './queryFetchable';
import { querySubscribe } from './querySubscribe';

type Options = QueryFetchOptions & {
  /** For queries that are made of others: an answer that is on its way will do, so that they share it. */
  canJoin?: boolean;
  /** For a switch: whoever turns it and leaves at once still wants it turned. */
  canLeave?: boolean;
};

/** Fetches now, however fresh the entry is. */
export async function queryFetch<Data>(
  config: QueryFetchable<Data>,
  { canJoin = false, canLeave = canJoin, ...options }: Options = {},
): Promise<Data> {
  if (!canJoin) {
    // A fetch under way may bring what was true before. Who waits for it gets this answer.
    void queryClient.cancelQueries({ queryKey: config.queryKey, exact: true }, { silent: true });
  }
  // Whoever waits for it is told now that there is no network. It doesn't go on by itself once that is back.
  const now = !canJoin && { networkMode: 'always' };
  // biome-ignore lint/suspicious/noExplicitAny: the cache's own types can't tell that both kinds fit
  const merged: any = { ...config, ...now, ...options, staleTime: 0 };
  // Without it, whoever leaves the screen ends the fetch, and gets what was there before.
  const release = querySubscribe(merged, { enabled: false });
  try {
    const answer: Promise<Data> = queryConfigIsInfinite(config)
      ? (queryClient.fetchInfiniteQuery(merged) as Promise<Data>)
      : queryClient.fetchQuery(merged);
    // A query isn't dropped with an action that happens to run beside it: its screen would show a failure.
    return await (canLeave ? answer : actionStep(answer));
  } finally {
    release();
  }
}
