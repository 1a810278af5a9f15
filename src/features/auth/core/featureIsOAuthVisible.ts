import { envGoogleSignInConfig } from '#/shared/env/utils/envGoogleSignInConfig';
import { envRegion } from '#/shared/env/utils/envRegion';
import { envAppleSignIn } from '#/shared/env/utils/envServices';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsVisible } from '#/shared/other/features/featureStatus';

// A build without a key for a company can't ask it.

export function featureIsGoogleOAuthVisible(features: FeatureMap): boolean {
  const isOn = envRegion().isGoogleOAuthEnabled && Boolean(envGoogleSignInConfig()?.webClientId);
  return isOn && featureIsVisible(features.OauthGoogleLogin);
}

export function featureIsAppleOAuthVisible(features: FeatureMap): boolean {
  const isOn = envRegion().isAppleOAuthEnabled && Boolean(envAppleSignIn().key);
  return isOn && featureIsVisible(features.OauthAppleLogin);
}

/** Whether the sign-in screens offer providers: Google is the only one there. */
export const featureIsOAuthVisible = featureIsGoogleOAuthVisible;
