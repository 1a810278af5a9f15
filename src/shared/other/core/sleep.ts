/** Resolves after a duration in milliseconds; 0 yields to the event loop once. */
export function sleep(duration: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, duration));
}
