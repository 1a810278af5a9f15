// Not used yet: for promises whose failure means the same as nothing.
/** The promise's value, or nothing when it rejects. */
export async function tryResolve<T>(promise: Promise<T>): Promise<T | undefined> {
  try {
    return await promise;
  } catch {
    return undefined;
  }
}
