import {
  completeCryptoCardKycSession,
  getCryptoCardKycReferral,
  getCryptoCardReferral,
  postCryptoCardKycSession,
  saveCryptoCardKycReferral,
  validateCryptoCardReferral,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { DURATION_INFINITY } from '#/shared/time/duration';
import { cryptoCardAccountsQuery } from './cryptoCardAccounts';

/** The referral code that is attached to an application. */
export type CryptoCardKycReferral = { referralCode: string | null };

/** The user's own code, to pass on. */
export type CryptoCardReferral = { code?: string; link?: string; invitedCount?: number };

/** Every new use opens a new verification. */
export function cryptoCardKycSessionQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardKycSessionQuery),
    queryFn: (context) =>
      httpContractExecute<{ frameUrl: string }>(postCryptoCardKycSession(), context),
    staleTime: DURATION_INFINITY,
    gcTime: 0,
  });
}

export function cryptoCardKycOnboardingCompleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardKycOnboardingCompleteMutation),
    mutationFn: () => httpContractExecute(completeCryptoCardKycSession()),
    changes: [cryptoCardAccountsQuery],
    changesAwaited: true,
  });
}

export function cryptoCardKycOnboardingReferralQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardKycOnboardingReferralQuery),
    queryFn: (context) =>
      httpContractExecute<CryptoCardKycReferral>(getCryptoCardKycReferral(), context),
  });
}

export function cryptoCardKycOnboardingReferralSaveMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardKycOnboardingReferralSaveMutation),
    mutationFn: (referral: { referralCode: string }) =>
      httpContractExecute(saveCryptoCardKycReferral(referral)),
    changes: [cryptoCardKycOnboardingReferralQuery],
    onSuccess: (_, saved) => queryUpdate(cryptoCardKycOnboardingReferralQuery(), saved),
  });
}

export function cryptoCardReferralQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardReferralQuery),
    queryFn: (context) => httpContractExecute<CryptoCardReferral>(getCryptoCardReferral(), context),
  });
}

export function cryptoCardReferralValidateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardReferralValidateMutation),
    mutationFn: (referral: { referralCode: string }) =>
      httpContractExecute(validateCryptoCardReferral(referral)),
    changes: [],
  });
}
