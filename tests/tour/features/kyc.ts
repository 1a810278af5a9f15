/*
 * Opens the verification screens for accounts at different stages of the process.
 */
import { KycTierStatus, KycTierStepType } from '#/features/kyc/core/kycEnums';
import { Verifications } from '../../../exchange/features/verification/Verifications';
import type { Stops } from '../Stop';

export const stops: Stops = {
  Kyc: [
    {},
    {
      label: 'unverified',
      email: 'unverified@korvex.test',
      later: ({ account: { email }, control }) =>
        control('kyc-tier', { email, status: KycTierStatus.Submitted }),
    },
  ],
  KycFormA: {
    email: 'declarant@korvex.test',
    balances: {},
    params: ({ account, exchange }) => {
      const verifications = exchange.product(Verifications);
      // The tier is set to NotStarted before its Sumsub step is completed; the other way round,
      // the reset would come after the step.
      verifications.tierSet(account, 'global-basic-fiat-eu', KycTierStatus.NotStarted);
      verifications.stepComplete(account, 'global-basic-fiat-eu', KycTierStepType.Sumsub);
      return undefined;
    },
  },
};
