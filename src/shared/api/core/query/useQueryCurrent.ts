import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useAppState } from '#/platform/useAppState';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import type { QueryConfig } from './queryConfig';
import { useQuery } from './useQuery';

/** A glance at another app, or at the screen before, makes nothing old. */
const RECENT = 10_000;

/** A sheet may be closed at any moment: beneath it nothing grows old. */
const IN_SIGHT = { staysBeneathSheets: true };

/** A phone's clock can be set back: what was read in its future has an unknown age. */
function isRecent(updatedAt: number): boolean {
  const age = Date.now() - updatedAt;
  return age >= 0 && age < RECENT;
}

/**
 * For what the user acts on, such as where to send money or what an order would bring: there is no data
 * while it can't be read, nor, on the way back to the app or the screen, before it was read again. Give the
 * query an interval if it can change while it is in sight.
 */
export function useQueryCurrent<Data>(config: QueryConfig<Data>) {
  const { data, dataUpdatedAt, isError, isPaused, refetch } = useQuery(config, IN_SIGHT);
  const { appState } = useAppState();
  const isSeen = !useIsLazy(IN_SIGHT.staysBeneathSheets) && appState === 'active';
  /** The reading that was there already when the user came. */
  const [found, setFound] = useState(dataUpdatedAt);
  const isOld = dataUpdatedAt === found;

  const onSeen = useEffectEvent(() => setFound(isRecent(dataUpdatedAt) ? 0 : dataUpdatedAt));
  useLayoutEffect(() => {
    if (isSeen) onSeen();
  }, [isSeen]);

  // Offline, a read waits without failing.
  const isFailed = isError || isPaused;
  const isAwaited = isSeen && isOld && data !== undefined;
  useEffect(() => {
    if (isAwaited) void refetch({ cancelRefetch: false });
  }, [isAwaited, refetch]);

  return {
    data: isSeen && !isOld && !isFailed ? data : undefined,
    /** What was there is old, and is being read again. */
    isRenewing: isAwaited && !isFailed,
    isError: isFailed,
    refetch,
  };
}
