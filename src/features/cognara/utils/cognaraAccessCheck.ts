import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { modalPresent } from '#/shared/designSystem';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureGetCognara } from '#/shared/other/features/featureCombined';
import { featureIsDisabled, featureIsEnabled } from '#/shared/other/features/featureStatus';

/** Whether the user may use the assistant; if not, a sheet says what is missing. */
export function cognaraAccessCheck(features: FeatureMap): boolean {
  if (featureIsEnabled(featureGetCognara(features))) return true;
  const feature = featureIsDisabled(features.aiTradingBot) ? 'aiTradingBot' : 'futures';
  void modalPresent(KycDisabledModal, { feature });
  return false;
}
