/** A promise that is settled from outside. */
export type PromiseControlled<T> = {
  value: Promise<T>;
  /**
   * Only the first call of `resolve` or `reject` counts; later ones change nothing.
   */
  resolve: (value: T | PromiseLike<T>) => void;
  reject: (error: unknown) => void;
};

export function promiseMake<T = void>(): PromiseControlled<T> {
  let resolve!: PromiseControlled<T>['resolve'];
  let reject!: PromiseControlled<T>['reject'];
  // The constructor calls this function at once, so both variables are set before they are
  // returned.
  const value = new Promise<T>((onResolve, onReject) => {
    resolve = onResolve;
    reject = onReject;
  });
  return { value, resolve, reject };
}
