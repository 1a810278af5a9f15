import { useStore } from '#/shared/designSystem';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { envGoogleSignInConfig } from '#/shared/env/utils/envGoogleSignInConfig';

/** Follows the developer settings, which may choose another server. */
export function useEnvGoogleSignInWebClientId(): string | undefined {
  return useStore(devSettingsStore, () => envGoogleSignInConfig()?.webClientId);
}
