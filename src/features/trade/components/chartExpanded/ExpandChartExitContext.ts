/*
 * Carries the exit function to nested controls; without a provider, calling it does nothing.
 */
import { createContext, use } from 'react';
import { noop } from '#/shared/other/core/noop';

/** Leaves the expanded chart. */
export const ExpandChartExitContext = createContext<() => void>(noop);

export function useExpandChartExit(): () => void {
  return use(ExpandChartExitContext);
}
