type Throttle<Value> = {
  /** Passes the value now, or the last one of a burst when the wait is over. */
  set: (value: Value) => void;
  /** Passes the value at once and drops whatever still waits. */
  setNow: (value: Value) => void;
  cancel: () => void;
};

/** Lets values through at most once in `wait` milliseconds. */
export function throttleMake<Value = void>(
  pass: (value: Value) => void,
  wait: number,
): Throttle<Value> {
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
      if (waiting) passAndWait(waiting.value);
    }, wait);
    pass(value);
  };

  return {
    cancel,
    set: (value) => {
      if (timer === undefined) passAndWait(value);
      else waiting = { value };
    },
    setNow: (value) => {
      cancel();
      pass(value);
    },
  };
}
