import { getPublicKeyQuery } from '#/features/auth/core/sealing/getPublicKeyQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { authConsentProviderAuth } from './authConsentProviderAuth';
import { authLoginWithProvider } from './authLoginWithProvider';
import { loginWithEmailAndPassword } from './loginWithEmailAndPassword';

const login = {
  loginWithEmailAndPassword,
  loginWithProvider: authLoginWithProvider,
  consentProviderAuth: authConsentProviderAuth,
};

/** The ways of signing in. The key that they seal with is fetched while the user still types. */
export function useLogin() {
  useQuery(getPublicKeyQuery());
  return login;
}
