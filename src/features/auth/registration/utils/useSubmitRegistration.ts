/*
 * Runs the e-mail registration from the pressed button to the code modal. The form's values and
 * the attribution become the request, the captcha adds its fields, and a successful answer opens
 * the modal, which gets the completion callback. Errors take one path: a toast if there is
 * something to show, then the field errors for the form, then a rethrow unless the referral code
 * alone was refused.
 */
import { useState } from 'react';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import { authCaptureRegisterContinueClicked } from '#/features/auth/utils/analytics/authCapture';
import { keyboardDismiss } from '#/platform/keyboard';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import type { Captcha } from '#/shared/api/core/captcha/useCaptcha';
import { isApiError } from '#/shared/api/core/error/apiError';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { appsflyerSessionStart } from '#/shared/capture/core/appsflyer';
import { modalPresent } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AuthRegistrationConfirmModal } from '../components/AuthRegistrationConfirmModal';
import type { AgreementsValues, EmailValues, PasswordValues } from '../core/registrationForms';
import { registrationAnalyticsMake, registrationInputMake } from '../core/registrationInputMake';
import { useRegister } from '../core/useRegister';
import { useAuthRegistrationComplete } from './useAuthRegistrationComplete';

type SubmitRegistrationOptions = {
  attribution: AuthAttributionResolved | undefined;
  captcha: Captcha;
  /** Shows what the exchange has against a field of an earlier step. */
  onFieldErrors: (errors: Record<string, string[]>) => void;
};

/** Registers with e-mail and password, then asks for the code that the exchange has sent. */
export function useSubmitRegistration(options: SubmitRegistrationOptions) {
  const { attribution, captcha, onFieldErrors } = options;
  const features = useAppFeatures();
  const { language } = useTranslation();
  const register = useRegister();
  const { onRegistrationComplete } = useAuthRegistrationComplete();
  // Set to true after the first accepted request and not set back here, so it outlives the closing
  // of the modal.
  const [isCodeSent, setIsCodeSent] = useState(false);

  const submitRegistration = async (values: AgreementsValues & EmailValues & PasswordValues) => {
    keyboardDismiss();
    // Made once and used twice, so the click event and the modal report the same invitation.
    const analyticsParams = registrationAnalyticsMake(values.referralCode, attribution);
    authCaptureRegisterContinueClicked(analyticsParams);
    try {
      const input = registrationInputMake(values, { attribution, features, language });
      // The request is made inside the captcha's callback, since its fields have to travel in the
      // same body as the input.
      const { user_id: userId } = await captcha.fetch((fields) =>
        register({ ...input, captcha: fields }),
      );
      if (userId) appsflyerSessionStart(userId);
      // Comes before the wait for the modal, so it holds even when the modal is closed without a
      // confirmation.
      setIsCodeSent(true);
      // Awaited inside the try, so a rejection of the modal reaches the catch below just as a
      // failed request does.
      await modalPresent(
        AuthRegistrationConfirmModal,
        { analyticsParams, email: values.email, onRegistered: onRegistrationComplete, userId },
        { disableFreeze: true },
      );
    } catch (error) {
      // The error is marked only if a toast was really shown; an unmarked one goes on as not yet
      // told.
      if (apiErrorShowToast(error)) actionErrorMarkShown(error);
      // An error of another kind, or one without field errors, becomes an empty object, and the
      // callback below is still called with it.
      const errors = (isApiError(error) && error.data.errors) || {};
      onFieldErrors(errors);
      const names = Object.keys(errors);
      // With { referralCode: [...] } the submit ends quietly, as the callback has been told. With
      // { email: [...], referralCode: [...] } there are two names, so the error goes on to the
      // caller.
      if (names.length === 1 && names[0] === 'referralCode') return;
      throw error;
    }
  };

  return { isCodeSent, submitRegistration };
}
