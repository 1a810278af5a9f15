import { endAll } from '#/shared/other/core/endAll';
/** A value that tells its changes, for what follows it without anything being drawn again. */
export type Live<Value> = {
  get: () => Value;
  /** Returns the way to stop. */
  listen: (listener: () => void) => () => void;
};

type LiveMutable<Value> = Live<Value> & { set: (value: Value) => void };

export function liveMake<Value>(initial: Value): LiveMutable<Value> {
  const listeners = new Set<() => void>();
  let value = initial;
  return {
    get: () => value,
    set: (next) => {
      if (Object.is(next, value)) return;
      value = next;
      for (const listener of [...listeners]) listener();
    },
    listen: (listener) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}

/** The live value that `compute` makes of others. */
export function liveFrom<Value>(
  sources: readonly Live<unknown>[],
  compute: () => Value,
): Live<Value> {
  return {
    get: compute,
    listen: (listener) => {
      const stops = sources.map((source) => source.listen(listener));
      return endAll(stops);
    },
  };
}
