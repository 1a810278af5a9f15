import { useEffect } from 'react';
import type { CaptchaFields } from '#/features/auth/core/api/authContract';
import { getPublicKeyQuery } from '#/features/auth/core/sealing/getPublicKeyQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { noop } from '#/shared/other/core/noop';
import { authConsentProviderAuth } from './authConsentProviderAuth';
import { authLoginWithProvider } from './authLoginWithProvider';

const sealedLoginLoad = () => import('./loginWithEmailAndPassword');

const login = {
  loginWithEmailAndPassword: async (email: string, password: string, captcha: CaptchaFields) =>
    (await sealedLoginLoad()).loginWithEmailAndPassword(email, password, captcha),
  loginWithProvider: authLoginWithProvider,
  consentProviderAuth: authConsentProviderAuth,
};

/** The ways of signing in. The key and the code that they seal with come while the user still types. */
export function useLogin() {
  useQuery(getPublicKeyQuery());
  useEffect(() => void sealedLoginLoad().catch(noop), []);
  return login;
}
