import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { toastWarningShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { kycTierListQuery, kycTokenQuery } from '../core/api/kycTiers';
import { KycTierStepType } from '../core/kycEnums';
import { type KycTier, kycTierMarkStepCompleted, kycTierNextStep } from '../core/kycTier';
import { kycSumSubPresent } from './kycSumSub';

type KycRun = {
  /** The alpha-3 code of the user's residence. */
  countryCode: string;
  navigation: Pick<StackNavigation, 'navigate'>;
  tier: KycTier;
};

async function checkPresent({ countryCode, tier }: KycRun) {
  const token = kycTokenQuery({ country: countryCode, tierId: tier.id });
  const result = await kycSumSubPresent({ fetchToken: () => queryFetch(token) });
  // Some are approved or refused within the check, which its user then closes.
  void queryInvalidateAll(kycTierListQuery);
  return result;
}

/** Runs the tier's first open step and, after a handed-in identity check, the one that follows. */
async function kycFormProceedToNextStep(run: KycRun): Promise<void> {
  const step = kycTierNextStep(run.tier);
  if (!step) return;
  if (step.type === KycTierStepType.FormA) return run.navigation.navigate('KycFormA');
  // A step that only a newer app knows.
  if (step.type !== KycTierStepType.Sumsub) return toastWarningShow(t('kyc.step.unknown'));

  const { submitted } = await checkPresent(run);
  if (!submitted) return;
  await kycFormProceedToNextStep({ ...run, tier: kycTierMarkStepCompleted(run.tier, step.type) });
}

/** A tier whose list of steps is empty is the identity check alone. */
export async function kycTierRun(run: KycRun): Promise<void> {
  if (run.tier.steps?.length === 0) await checkPresent(run);
  else await kycFormProceedToNextStep(run);
}
