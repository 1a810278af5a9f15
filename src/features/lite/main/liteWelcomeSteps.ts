import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsHidden, featureIsVisible } from '#/shared/other/features/featureStatus';

type Known = {
  cardAccount: { isOpened: boolean } | undefined;
  features: FeatureMap;
  /** Absent until it is known. */
  hasDeposit: boolean | undefined;
};

type LiteWelcomeStepInput = Known & {
  user: Parameters<typeof twoFaIsEnrolled>[0] & Partial<ApiUser>;
};

export type LiteWelcomeStepStates = {
  kyc: boolean;
  security: boolean;
  card: boolean;
  /** Absent until it is known. */
  deposit: boolean | undefined;
  isComplete: boolean;
};

function commonSteps({ cardAccount, features, hasDeposit }: Known) {
  const { cryptoCard, deposit } = features;
  return {
    // Deposits are closed to those who aren't verified.
    kyc: deposit === 'enabled' || featureIsHidden(deposit),
    card: featureIsVisible(cryptoCard) ? (cardAccount?.isOpened ?? false) : true,
    deposit: featureIsVisible(deposit) ? hasDeposit : true,
  };
}

/** Which of a new user's first steps are done. */
export function liteWelcomeStepStates({
  user,
  ...known
}: LiteWelcomeStepInput): LiteWelcomeStepStates {
  const steps = { ...commonSteps(known), security: twoFaIsEnrolled(user) };
  return { ...steps, isComplete: Object.values(steps).every((isDone) => isDone === true) };
}

/** Whether the steps will be shown, told before the user's record is there. */
export function liteWelcomePredictVisible(known: Known): boolean {
  return Object.values(commonSteps(known)).includes(false);
}
