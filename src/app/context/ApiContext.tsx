/*
 * Gives everything below it the query client and the session, and holds queries back while the
 * saved cache is being read. The restoring flag comes from a hook that also starts and stops the
 * saving.
 */
import { IsRestoringProvider, QueryClientProvider } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryCacheFollow, queryCacheRestoreOnce } from '#/shared/api/core/query/queryPersistence';
import { SessionProvider } from '#/shared/api/core/session/SessionProvider';

/** Screens' queries wait until the saved cache is back, then the cache is saved as it changes. */
function useCachePersistence(): boolean {
  // True from the first render on, so no query below can start before the effect has run.
  const [isRestoring, setIsRestoring] = useState(true);
  useEffect(() => {
    let isMounted = true;
    let unfollow: (() => void) | undefined;
    void queryCacheRestoreOnce().then(() => {
      // If the component went away during the restoring, following the cache now would leave a
      // subscription that nobody ends.
      if (!isMounted) return;
      setIsRestoring(false);
      unfollow = queryCacheFollow();
    });
    // Ends the saving if it has begun; before that, `unfollow` is undefined and the flag alone
    // does the work.
    return () => {
      isMounted = false;
      unfollow?.();
    };
  }, []);
  return isRestoring;
}

export function ApiContext({ children }: { children: ReactNode }) {
  const isRestoring = useCachePersistence();
  return (
    <QueryClientProvider client={queryClient}>
      <IsRestoringProvider value={isRestoring}>
        <SessionProvider>{children}</SessionProvider>
      </IsRestoringProvider>
    </QueryClientProvider>
  );
}
