/*
 * Turns the session found in context into a yes or no.
 */
import { useApiSession } from '../session/SessionProvider';

export function useIsLoggedIn(): boolean {
  return useApiSession() !== null;
}
