import { useLayoutEffect, useState } from 'react';
import { useAppState } from '#/platform/useAppState';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import type { QueryConfig } from './queryConfig';
import { useQuery } from './useQuery';

/** A glance at another app, or at the screen before, makes nothing old. */
const RECENT = 10_000;

/**
 * For what tells the user where to send money: there is no data while it can't be read, nor, on the
 * way back to the app or the screen, before it was read again. Give the query an interval if it can
 * change while it is in sight.
 */
export function useQueryCurrent<Data>(config: QueryConfig<Data>) {
  const { data, dataUpdatedAt, isError, isPaused, refetch } = useQuery(config);
  const { appState } = useAppState();
  const isSeen = !useIsLazy() && appState === 'active';
  const [since, setSince] = useState(() => Date.now() - RECENT);

  useLayoutEffect(() => {
    if (!isSeen) return;
    setSince(Date.now() - RECENT);
    return () => setSince(Number.POSITIVE_INFINITY);
  }, [isSeen]);

  // Offline, a read waits without failing.
  const isFailed = isError || isPaused;
  return {
    data: !isFailed && dataUpdatedAt >= since ? data : undefined,
    isError: isFailed,
    refetch,
  };
}
