import { type ReactNode, use, useLayoutEffect, useState } from 'react';
import { LazyContext, lazyStateMake } from './LazyContext';

type LazyProviderProps = {
  children: ReactNode;
  /** Only sheets make it lazy. */
  isBeneathSheets?: boolean;
  value: boolean;
};

/** Marks its subtree lazy; a subtree of a lazy one stays lazy whatever its own value. */
export function LazyProvider({ children, isBeneathSheets, value }: LazyProviderProps) {
  const parent = use(LazyContext);
  const [state] = useState(() => lazyStateMake(parent, value, isBeneathSheets));
  useLayoutEffect(() => state.ownSet(value), [state, value]);
  return <LazyContext value={state}>{children}</LazyContext>;
}
