/*
 * Gives each sign-in provider's id the name to show for it.
 */
import type { AuthProvider } from './api/AuthProvider';

export const AUTH_PROVIDER_NAMES: Record<AuthProvider, string> = {
  google: 'Google',
  apple: 'Apple',
};
