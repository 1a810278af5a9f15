import { noop } from './noop';

type PromiseQueue = {
  /** Runs a task once all earlier ones have settled; the task gets the previous one's result. */
  run: <T>(task: (previous: unknown) => T | PromiseLike<T>) => Promise<T>;
};

export function promiseQueueMake(): PromiseQueue {
  let tail: Promise<unknown> = Promise.resolve();
  return {
    run(task) {
      const step = tail.then(task);
      tail = step.catch(noop);
      return step;
    },
  };
}
