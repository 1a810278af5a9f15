type Awaited = { errorUpdateCount: number; isLoading: boolean };

/**
 * Whether a screen waits for this before it shows the rest. Once that has failed it goes on without:
 * every further try, such as that of a part that has just come, would take all of it away again.
 */
export function queryIsAwaited({ errorUpdateCount, isLoading }: Awaited): boolean {
  return isLoading && errorUpdateCount === 0;
}
