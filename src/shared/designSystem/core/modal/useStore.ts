import { use, useMemo, useRef, useSyncExternalStore } from 'react';
import type { StoreApi } from 'zustand';
import { FreezeContext } from './FreezeContext';

type ReadonlyStore<State> = Pick<StoreApi<State>, 'getState' | 'subscribe'>;

const whole = <Slice>(state: unknown) => state as Slice;

/**
 * Reads a store and follows it, except beneath a modal: there the component keeps its last snapshot
 * and catches up once when the modal has gone.
 */
export function useStore<State, Slice = State>(
  store: ReadonlyStore<State>,
  selector: (state: State) => Slice = whole,
): Slice {
  const freeze = use(FreezeContext);
  const kept = useRef<{ slice: Slice } | null>(null);

  const subscribe = useMemo(
    () => (listener: () => void) => {
      const stopStore = store.subscribe(listener);
      const stopThaw = freeze?.onThaw(listener);
      return () => {
        stopStore();
        stopThaw?.();
      };
    },
    [store, freeze],
  );

  const getSlice = () => {
    if (!kept.current || !freeze?.isFrozen()) kept.current = { slice: selector(store.getState()) };
    return kept.current.slice;
  };
  return useSyncExternalStore(subscribe, getSlice, getSlice);
}
