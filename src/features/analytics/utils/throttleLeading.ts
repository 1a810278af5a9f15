/** Lets a call through at once, and drops all that follow within the interval. */
export function throttleLeading<Args extends unknown[]>(
  fn: (...args: Args) => unknown,
  intervalMs: number,
): (...args: Args) => void {
  let last = Number.NEGATIVE_INFINITY;
  return (...args) => {
    const now = Date.now();
    if (now < last + intervalMs) return;
    last = now;
    fn(...args);
  };
}
