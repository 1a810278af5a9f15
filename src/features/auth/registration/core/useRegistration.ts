/*
 * Leads a sign-up through three forms in a row: submitting one of the first two moves the step on,
 * and the last one sends the values of all three. Refused fields come back through onFieldErrors,
 * which puts them into the e-mail form and may change the step. The forms are held by this hook
 * and not by the steps' views, so going back keeps what was filled in.
 */
import { useState } from 'react';
import { z } from 'zod';
import { authCaptureRegisterValidationError } from '#/features/auth/utils/analytics/authCapture';
import { useCaptcha } from '#/shared/api/core/captcha/useCaptcha';
import { formSubmitErrorsReplace, useForm } from '#/shared/designSystem';
import {
  email as emailRule,
  password as passwordRule,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { useSubmitRegistration } from '../utils/useSubmitRegistration';
import type {
  AgreementsValues,
  EmailValues,
  PasswordValues,
  ReferralForm,
} from './registrationForms';
import { useAuthAttributionResolved } from './useAuthAttributionResolved';
import { useReferralPrefill } from './useReferralPrefill';

/** The fields of an invitation; only the exchange knows whether a code is good. */
const referralSchema = z.object({
  enableShareAffiliate: z.boolean().optional(),
  referralCode: z.string().optional(),
  referralConsent: z.boolean().optional(),
});

/**
 * The hook starts at Country and moves on one step at a time. useAuthLandingMode counts each step
 * other than Country as one that can be stepped back from.
 */
export const RegistrationStep = {
  Country: 0,
  Email: 1,
  Password: 2,
} as const;
export type RegistrationStep = EnumValue<typeof RegistrationStep>;

const AGREEMENTS: AgreementsValues = {
  commercialEmails: false,
  country: undefined,
  processingPersonalData: false,
  terms: false,
};
const EMAIL: EmailValues = { email: '', enableShareAffiliate: false, referralCode: '' };
const PASSWORD: PasswordValues = { password: '' };

const emailSchema = referralSchema.extend({ email: emailRule });
const passwordSchema = z.object({ password: passwordRule });

/** A sign-up with e-mail and password: its steps, what was filled in, and its submission. */
export function useRegistration() {
  const [step, setStep] = useState<RegistrationStep>(RegistrationStep.Country);
  const [referralIsOpen, onReferralIsOpenChange] = useState(false);
  const attribution = useAuthAttributionResolved();
  const captcha = useCaptcha('register');

  const agreementsForm = useForm({
    defaultValues: AGREEMENTS,
    onSubmit: () => setStep(RegistrationStep.Email),
  });
  const emailForm = useForm({
    defaultValues: EMAIL,
    validators: { onSubmit: emailSchema },
    onSubmit: () => setStep(RegistrationStep.Password),
    onSubmitInvalid: () => authCaptureRegisterValidationError(['email']),
  });
  // The fields of the invitation live in the e-mail form, and the cast only shows that same object
  // under a narrower type. A prefilled code thus lands in the e-mail form's state and is submitted
  // with it.
  const referralForm = emailForm as unknown as ReferralForm;
  useReferralPrefill(referralForm, attribution);

  const { isCodeSent, submitRegistration } = useSubmitRegistration({
    attribution,
    captcha,
    // Takes up only these two fields, and leaves out of the replacement the one without errors. A
    // refused e-mail leads back to its step. A refused code alone, as in `{ referralCode: ['No
    // such code'] }`, sets referralIsOpen and leaves the step at Password.
    onFieldErrors: ({ email, referralCode }) => {
      formSubmitErrorsReplace(emailForm, {
        ...(email && { email }),
        ...(referralCode && { referralCode }),
      });
      if (email) setStep(RegistrationStep.Email);
      if (referralCode) onReferralIsOpenChange(true);
    },
  });
  const passwordForm = useForm({
    defaultValues: PASSWORD,
    validators: { onSubmit: passwordSchema },
    // The state of the other two forms is read at the moment of submission, so changes made after
    // stepping back are included.
    onSubmit: ({ value }) =>
      submitRegistration({
        ...agreementsForm.state.values,
        ...emailForm.state.values,
        ...value,
      }),
    onSubmitInvalid: () => authCaptureRegisterValidationError(['password']),
  });

  return {
    agreementsForm,
    attribution,
    captcha,
    emailForm,
    isCodeSent,
    onReferralIsOpenChange,
    passwordForm,
    referralForm,
    referralIsOpen,
    step,
    // Password leads to Email, and both other steps lead to Country, so a call on the first step
    // changes nothing.
    stepBack: () =>
      setStep(
        step === RegistrationStep.Password ? RegistrationStep.Email : RegistrationStep.Country,
      ),
  };
}

export type Registration = ReturnType<typeof useRegistration>;
