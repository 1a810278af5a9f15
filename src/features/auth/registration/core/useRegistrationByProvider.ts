/*
 * Holds the one form of a sign-up through a provider, with agreements and invitation together, and
 * submits it through useRegisterWithConsent. The attribution goes three ways: into the submission,
 * into the prefilled code and into the affiliate's offer.
 */
import { useState } from 'react';
import type { RegisterConsentParams } from '#/features/auth/core/RegisterConsentParams';
import { useForm } from '#/shared/designSystem';
import { useRegisterWithConsent } from '../utils/useRegisterWithConsent';
import type { AgreementsValues, ReferralValues } from './registrationForms';
import { useAffiliateOfferConsent } from './useAffiliateOfferConsent';
import { useAuthAttributionResolved } from './useAuthAttributionResolved';
import { useReferralPrefill } from './useReferralPrefill';

const VALUES: AgreementsValues & ReferralValues = {
  commercialEmails: false,
  country: undefined,
  enableShareAffiliate: false,
  processingPersonalData: false,
  referralCode: '',
  terms: false,
};

/** The sign-up of somebody whom another company vouches for. */
export function useRegistrationByProvider(params: RegisterConsentParams) {
  const attribution = useAuthAttributionResolved();
  const registerWithConsent = useRegisterWithConsent(params, attribution);
  const form = useForm({
    defaultValues: VALUES,
    onSubmit: ({ value }) => registerWithConsent(value),
  });
  const [referralIsOpen, onReferralIsOpenChange] = useState(false);

  useReferralPrefill(form, attribution);
  useAffiliateOfferConsent(attribution, form);

  // The same form goes out under two names, so what the referral part or the offer changes in it
  // is what gets submitted. The referral group also carries the open state, which starts closed.
  return {
    form,
    referral: { attribution, onReferralIsOpenChange, referralForm: form, referralIsOpen },
  };
}
