import { type Ref, type RefCallback, useCallback } from 'react';

function refSet<T>(ref: Ref<T> | undefined, value: T | null): void {
  if (typeof ref === 'function') {
    ref(value);
  } else if (ref) {
    ref.current = value;
  }
}

/** One ref that fills two; it stays the same while they do, so that the view isn't attached anew. */
export function useRefMerged<T>(first: Ref<T>, second: Ref<T> | undefined): RefCallback<T> {
  return useCallback(
    (value: T | null) => {
      refSet(first, value);
      refSet(second, value);
    },
    [first, second],
  );
}
