import { useEffect } from 'react';
import type { ScreenLoader } from '#/shared/navigation/core/screenLoaderMake';

/** Time for the first tab to be drawn and filled before the others' code is fetched. */
const PRELOAD_DELAY = 3_000;

export function useTabsPreload(loaders: Record<string, ScreenLoader>): void {
  useEffect(() => {
    const timer = setTimeout(() => {
      for (const { get } of Object.values(loaders)) void get();
    }, PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, [loaders]);
}
