import { useEffect } from 'react';
import { providerSignIn } from '#/platform/providerSignIn';
import { apiCaptchaClientQuery } from '#/shared/api/core/captcha/apiCaptchaClientQuery';
import { recaptchaIsAsked } from '#/shared/api/core/captcha/recaptchaIsAsked';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { envAppleSignIn, envGoogleSignIn } from '#/shared/env/utils/envServices';
import { useRegistrationLinkNotice } from '../registration/utils/useRegistrationLinkNotice';
import { useEnvGoogleSignInWebClientId } from './useEnvGoogleSignInWebClientId';

/** Configures the sign-in with other companies for the server in force, and says whose account a link has opened. */
export function useAuthGlobalHook(): void {
  useRegistrationLinkNotice();
  // Only to have the client ready before the first sign-in.
  const { data: settings } = useQuery(apiSettingsQuery());
  useQuery(apiCaptchaClientQuery(), { enabled: !settings?.user && recaptchaIsAsked(settings) });
  const webClientId = useEnvGoogleSignInWebClientId();

  useEffect(() => {
    if (webClientId)
      providerSignIn.configure('google', { clientId: webClientId, ...envGoogleSignIn() });
    const { key, url } = envAppleSignIn();
    if (key) providerSignIn.configure('apple', { clientId: key, url });
  }, [webClientId]);
}
