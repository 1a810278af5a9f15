import {
  AccountKycFlow,
  type KycTierCondition,
  KycTierStatus,
  type KycTierStepType,
} from './kycEnums';

export const KYC_TIER_ID_QES = 'global-qes';
export const KYC_TIER_ID_FIAT_NON_EU = 'global-fiat-non-eu';
export const KYC_TIER_ID_BASIC_FIAT_EU = 'global-basic-fiat-eu';
// Not used yet: for levels that need words of their own, like the next three.
export const KYC_TIER_ID_FIAT_CHE_NON_EU = 'global-fiat-che-non-eu';
export const KYC_TIER_ID_FIAT_CHE_EU = 'global-fiat-che-eu';
export const KYC_TIER_ID_ZEPHRA_NON_EU = 'global-zephra-non-eu';
export const KYC_TIER_ID_FIAT_CHE_COMPLIANCE_DEMO = 'global-fiat-che-compliance-demo';

type KycTierStep = { type: KycTierStepType; completed: boolean };

/** A way to pay that a tier opens. */
type KycTierPayment = { name: string; ticker: string; dailyLimit?: string };

/** A level of verification. */
export type KycTier = {
  id: string;
  /** Empty where the exchange gives none. */
  title: string;
  state: {
    status: KycTierStatus;
    /** The two-letter code of the residence that the user gave for it. */
    country?: string | null;
    /** The reviewer's words, when something has to be done again. */
    reason?: string | null;
  };
  /** In the order in which they must be done. */
  steps?: KycTierStep[];
  conditions: KycTierCondition[];
  /** The products that it opens. */
  features?: string[];
  payments?: KycTierPayment[];
};

export function kycTierNextStep(tier: KycTier): KycTierStep | undefined {
  return tier.steps?.find((step) => !step.completed);
}

export function kycTierMarkStepCompleted(tier: KycTier, type: KycTierStepType): KycTier {
  const steps = tier.steps?.map((step) =>
    step.type === type ? { ...step, completed: true } : step,
  );
  return { ...tier, ...(steps && { steps }) };
}

export function kycTierForStatus(tiers: KycTier[], status: KycTierStatus): KycTier | undefined {
  return tiers.find((tier) => tier.state.status === status);
}

const STATUS_PRECEDENCE = [
  KycTierStatus.Completed,
  KycTierStatus.AdditionalVerification,
  KycTierStatus.Submitted,
  KycTierStatus.Disapproved,
  KycTierStatus.Rejected,
  KycTierStatus.Applied,
];

/** The one status that stands for the whole account. */
export function kycAccountStatus(tiers: KycTier[]): KycTierStatus {
  return (
    STATUS_PRECEDENCE.find((status) => kycTierForStatus(tiers, status)) ?? KycTierStatus.NotStarted
  );
}

/** What analytics events carry as `kycStatus`; nothing while the tiers aren't known. */
export function kycCaptureStatus(tiers: KycTier[] | undefined): KycTierStatus | undefined {
  return tiers && kycAccountStatus(tiers);
}

/** Whether older versions of the app can't take the user through this tier. */
export function kycTierIsGatedByAppUpdate(tierId: string): boolean {
  return tierId.includes('fiat');
}

/** Whether a verified user is still to be asked for the qualified electronic signature. */
export function kycTierShouldShowQesModal(tiers: KycTier[], hasAuthEuLink: boolean): boolean {
  const qes = tiers.find((tier) => tier.id === KYC_TIER_ID_QES);
  return (
    hasAuthEuLink &&
    qes?.state.status === KycTierStatus.NotStarted &&
    kycAccountStatus(tiers) === KycTierStatus.Completed
  );
}

/** The tiers that lead to a product; all of them without one, or when none names it. */
export function kycTiersForFeature(tiers: KycTier[], feature: string | undefined): KycTier[] {
  const opening = tiers.filter((tier) => feature && tier.features?.includes(feature));
  return opening.length > 0 ? opening : tiers;
}

/** Whether a product waits for a tier that the user hasn't completed. */
export function kycFeatureIsLocked(tiers: KycTier[], feature: string): boolean {
  const opening = tiers.filter(({ features }) => features?.includes(feature));
  return opening.length > 0 && !kycTierForStatus(opening, KycTierStatus.Completed);
}

const STATUSES_CLOSED: KycTierStatus[] = [
  KycTierStatus.Completed,
  KycTierStatus.Rejected,
  KycTierStatus.Submitted,
];

/**
 * Whether there is something for the user to do. An empty list of steps means the check alone, and who is
 * verified on a page outside the app needs no steps.
 */
export function kycTierCanStart(tier: KycTier, flow?: AccountKycFlow): boolean {
  const hasStep =
    flow === AccountKycFlow.External ||
    tier.steps?.length === 0 ||
    kycTierNextStep(tier) !== undefined;
  return hasStep && !STATUSES_CLOSED.includes(tier.state.status);
}
