import { type EffectCallback, useEffect, useRef } from 'react';

/** Runs the callback as an effect whenever it has become another one, but not after mounting. */
export function useOnChange(callback: EffectCallback): void {
  const seen = useRef(callback);
  useEffect(() => {
    if (seen.current === callback) return;
    seen.current = callback;
    return callback();
  }, [callback]);
}
