import type { UseQueryResult } from '@tanstack/react-query';

/**
 * Whether the first answer is on its way. What decides where buttons stand waits for that, but not for
 * the tries that follow a failure.
 */
export function queryIsAwaited({
  failureCount,
  isLoading,
}: Pick<UseQueryResult, 'failureCount' | 'isLoading'>): boolean {
  return isLoading && failureCount === 0;
}
