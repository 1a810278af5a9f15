import { useEffect, useRef } from 'react';

/** Calls `fn`, and every new one in its place, until a call returns true: its work is done. */
export function useOnce(fn: () => boolean): void {
  const isDone = useRef(false);
  useEffect(() => {
    if (!isDone.current) isDone.current = fn();
  }, [fn]);
}
