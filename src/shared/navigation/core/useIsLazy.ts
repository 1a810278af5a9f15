import { use, useSyncExternalStore } from 'react';
import { LazyContext } from './LazyContext';

/** True in a subtree that is out of sight: a covered screen, a hidden tab page. */
export function useIsLazy(): boolean {
  const { isLazy, listen } = use(LazyContext);
  return useSyncExternalStore(listen, isLazy);
}
