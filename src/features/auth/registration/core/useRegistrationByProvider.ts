import { useState } from 'react';
import type { RegisterConsentParams } from '#/features/auth/core/RegisterConsentParams';
import { useForm } from '#/shared/designSystem';
import type {
  AgreementsForm,
  AgreementsValues,
  ReferralForm,
  ReferralValues,
} from './registrationForms';
import { useAffiliateOfferConsent } from './useAffiliateOfferConsent';
import { useAuthAttributionResolved } from './useAuthAttributionResolved';
import { useReferralPrefill } from './useReferralPrefill';
import { useRegisterWithConsent } from './useRegisterWithConsent';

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
  const referralForm = form as unknown as ReferralForm;
  const [referralIsOpen, onReferralIsOpenChange] = useState(false);

  useReferralPrefill(referralForm, attribution);
  useAffiliateOfferConsent(attribution, referralForm);

  return {
    form,
    agreementsForm: form as unknown as AgreementsForm,
    referral: { attribution, onReferralIsOpenChange, referralForm, referralIsOpen },
  };
}
