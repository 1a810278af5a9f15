import { useEffect } from 'react';
import { providerSignIn } from '#/platform/providerSignIn';
import { envGoogleSignInConfig } from '#/shared/env/utils/envGoogleSignInConfig';
import { useEnvGoogleSignInWebClientId } from './useEnvGoogleSignInWebClientId';

/** Configures the sign-in with Google for the server in force. */
export function useAuthGlobalHook(): void {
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
