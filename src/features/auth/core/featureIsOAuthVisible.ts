import { envRegion } from '#/shared/env/utils/envRegion';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsVisible } from '#/shared/other/features/featureStatus';

export function featureIsGoogleOAuthVisible(features: FeatureMap): boolean {
  return envRegion().isGoogleOAuthEnabled && featureIsVisible(features.OauthGoogleLogin);
}

export function featureIsAppleOAuthVisible(features: FeatureMap): boolean {
  return envRegion().isAppleOAuthEnabled && featureIsVisible(features.OauthAppleLogin);
}

/** Whether the sign-in screens offer providers: Google is the only one there. */
export const featureIsOAuthVisible = featureIsGoogleOAuthVisible;
