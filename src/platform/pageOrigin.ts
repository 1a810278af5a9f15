/** Scheme, host and port that the running app was opened from. */
export function pageOrigin(): string {
  return globalThis.location?.origin ?? 'http://localhost';
}
