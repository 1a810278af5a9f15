import { useEffect, useState } from 'react';
import { throttleMake } from '#/shared/other/core/throttleMake';

/**
 * A value that changes at most once in `wait` milliseconds: the first change passes at once, the
 * last one of a burst when the wait is over. The third entry sets a value at once and drops
 * whatever still waits. The first `wait` holds.
 */
export function useThrottled<Value>(
  initial: Value,
  wait: number,
): [value: Value, set: (value: Value) => void, setNow: (value: Value) => void] {
  const [value, setValue] = useState(() => initial);
  const [throttle] = useState(() => throttleMake<Value>((next) => setValue(() => next), wait));
  useEffect(() => throttle.cancel, [throttle]);
  return [value, throttle.set, throttle.setNow];
}
