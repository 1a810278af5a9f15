import { KycTierStepType } from '#/features/kyc/core/kycEnums';
import { Verifications } from '../../../exchange/features/verification/Verifications';
import type { Stops } from '../Stop';

export const stops: Stops = {
  Kyc: [{}, { label: 'unverified', email: 'unverified@korvex.test' }],
  KycFormA: {
    email: 'declarant@korvex.test',
    balances: {},
    params: ({ account, exchange }) => {
      const verifications = exchange.product(Verifications);
      verifications.stepComplete(account, 'global-basic-fiat-eu', KycTierStepType.Sumsub);
      return undefined;
    },
  },
};
