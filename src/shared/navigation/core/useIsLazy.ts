import { use, useSyncExternalStore } from 'react';
import { LazyContext } from './LazyContext';

/**
 * True in a subtree that is out of sight: a covered screen, a hidden tab page, and what lies beneath a sheet
 * unless it `staysBeneathSheets`.
 */
export function useIsLazy(staysBeneathSheets = false): boolean {
  const { isLazy, isUnseen, listen } = use(LazyContext);
  return useSyncExternalStore(listen, staysBeneathSheets ? isUnseen : isLazy);
}
