import { type RefObject, useInsertionEffect, useRef } from 'react';

/**
 * A reference that always holds the value of the latest render, so that a subscription can call
 * fresh callbacks without subscribing again.
 */
export function useTrackingRef<T>(value: T): RefObject<T> {
  const ref = useRef(value);
  // The earliest effect there is: every other effect of the same render already sees the new value.
  useInsertionEffect(() => {
    ref.current = value;
  });
  return ref;
}
