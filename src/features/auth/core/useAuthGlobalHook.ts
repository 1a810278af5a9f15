import { useEffect } from 'react';
import { providerSignIn } from '#/platform/providerSignIn';
import { apiCaptchaClientQuery } from '#/shared/api/core/captcha/apiCaptchaClientQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { envGoogleSignInConfig } from '#/shared/env/utils/envGoogleSignInConfig';
import { useRegistrationLinkNotice } from '../registration/utils/useRegistrationLinkNotice';
import { useEnvGoogleSignInWebClientId } from './useEnvGoogleSignInWebClientId';

/** Configures the sign-in with Google for the server in force, and says whose account a link has opened. */
export function useAuthGlobalHook(): void {
  useRegistrationLinkNotice();
  // Only to have the client ready before the first sign-in.
  useQuery(apiCaptchaClientQuery());
  const webClientId = useEnvGoogleSignInWebClientId();

  // biome-ignore lint/correctness/useExhaustiveDependencies: another client id means other settings.
  useEffect(() => {
    const config = envGoogleSignInConfig();
    if (!config) return;
    providerSignIn.configure({
      webClientId: config.webClientId,
      iosClientId: config.iosClientId,
      plistPath: config.plistPath,
      offlineAccess: true,
      forceCodeForRefreshToken: true,
      scopes: [],
    });
  }, [webClientId]);
}
