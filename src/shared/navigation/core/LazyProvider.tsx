import { type ReactNode, use, useLayoutEffect, useState } from 'react';
import { LazyContext, lazyStateMake } from './LazyContext';

/** Marks its subtree lazy; a subtree of a lazy one stays lazy whatever its own value. */
export function LazyProvider({ value, children }: { value: boolean; children: ReactNode }) {
  const parent = use(LazyContext);
  const [state] = useState(() => lazyStateMake(parent, value));
  useLayoutEffect(() => state.ownSet(value), [state, value]);
  return <LazyContext value={state}>{children}</LazyContext>;
}
