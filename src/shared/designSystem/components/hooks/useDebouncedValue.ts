import { useEffect, useState } from 'react';

/** Follows `value` once it has stayed the same for `wait` milliseconds. The first `wait` holds. */
export function useDebouncedValue<Value>(value: Value, wait = 100): Value {
  const [delay] = useState(wait);
  const [settled, setSettled] = useState(() => value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return settled;
}
