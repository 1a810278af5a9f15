import type { ReactNode } from 'react';
import { LazyContext } from './LazyContext';
import { useIsLazy } from './useIsLazy';

/** Marks its subtree lazy; a subtree of a lazy one stays lazy whatever its own value. */
export function LazyProvider({ value, children }: { value: boolean; children: ReactNode }) {
  const isParentLazy = useIsLazy();
  return <LazyContext value={value || isParentLazy}>{children}</LazyContext>;
}
