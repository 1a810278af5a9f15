import { useEffect, useState } from 'react';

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

function throttleMake<Value>(pass: (value: Value) => void, wait: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiting: { value: Value } | undefined;

  const cancel = () => {
    clearTimeout(timer);
    timer = undefined;
    waiting = undefined;
  };
  const passAndWait = (value: Value) => {
    waiting = undefined;
    timer = setTimeout(() => {
      timer = undefined;
      if (waiting) {
        passAndWait(waiting.value);
      }
    }, wait);
    pass(value);
  };

  return {
    cancel,
    set: (value: Value) => {
      if (timer === undefined) {
        passAndWait(value);
      } else {
        waiting = { value };
      }
    },
    setNow: (value: Value) => {
      cancel();
      pass(value);
    },
  };
}
