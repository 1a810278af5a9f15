import type { AuthProviderName } from './authContract';

/** Other companies whose accounts open an account here. */
export const AuthProvider = { Google: 'google', Apple: 'apple' } as const satisfies Record<
  string,
  AuthProviderName
>;
export type AuthProvider = AuthProviderName;

export const AUTH_PROVIDER_NAMES: Record<AuthProvider, string> = {
  google: 'Google',
  apple: 'Apple',
};
