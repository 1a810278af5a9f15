import { useLayoutEffect } from 'react';
import type { ScreenCounterSet } from './ScreenContext';

/** Counts the caller in for as long as it is mounted, from before the first frame that shows it. */
export function useScreenRegister(setCount: ScreenCounterSet | null): void {
  useLayoutEffect(() => {
    setCount?.((count) => count + 1);
    return () => setCount?.((count) => count - 1);
  }, [setCount]);
}
