/*
 * Sends a provider's user to registration together with the accepted agreements and the referral
 * values, then decides where the user goes. A step that is still due, such as device verification,
 * hands control to the sign-in flow. Otherwise a session has to be open before the registration is
 * completed and the navigation reset.
 */
import type { LoginResult } from '#/features/auth/core/api/authContract';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import { passkeyChallengeIsDue } from '#/features/auth/core/passkeyChallengeIsDue';
import type { RegisterConsentParams } from '#/features/auth/core/RegisterConsentParams';
import { authCaptureProviderAccountCreate } from '#/features/auth/utils/analytics/authCapture';
import { authLoginContinue } from '#/features/auth/utils/login/authLoginContinue';
import { authSessionRecover } from '#/features/auth/utils/login/authSessionRecover';
import { useLogin } from '#/features/auth/utils/login/useLogin';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import { appsflyerSessionStart } from '#/shared/capture/core/appsflyer';
import { captureAttributionCollect } from '#/shared/capture/core/captureAttribution';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { sleep } from '#/shared/other/core/sleep';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { providerConsentMake } from '../core/providerConsentMake';
import type { AgreementsValues, ReferralValues } from '../core/registrationForms';
import { useAuthRegistrationComplete } from './useAuthRegistrationComplete';

/** Lets the sheets of the sign-up leave before the screen beneath them does. */
const RESET_WAIT = 300;

/**
 * An answer of {} owes nothing, while { two_fa: true } is enough to send the user on to a further
 * step.
 */
function isSomethingDue({ device_verify, two_fa, passkeys }: LoginResult): boolean {
  return Boolean(device_verify || two_fa || passkeyChallengeIsDue(passkeys));
}

/** Gives the operation that registers a provider's user with what they agreed to. */
export function useRegisterWithConsent(
  params: RegisterConsentParams,
  attribution: AuthAttributionResolved | undefined,
) {
  const features = useAppFeatures();
  const navigation = useNavigation();
  const { consentProviderAuth } = useLogin();
  const { onRegistrationComplete } = useAuthRegistrationComplete();

  return async function registerWithConsent(values: AgreementsValues & ReferralValues) {
    // The catch covers the request and may turn a refusal into a result, when the session turns
    // out to be open although the answer was lost. Any other error is thrown again and ends the
    // operation here.
    const result = await consentProviderAuth({
      ...providerConsentMake(params, values, { attribution, features }),
      appsflyer: await captureAttributionCollect(),
    }).catch(authSessionRecover);
    authCaptureProviderAccountCreate(params.provider);
    // A recovered result can be an empty object, which has no id to start with.
    if (result.user_id) appsflyerSessionStart(result.user_id);
    // Checked before the session, because a sign-in with a step outstanding may not have one yet.
    if (isSomethingDue(result)) {
      await authLoginContinue(result, navigation);
      return;
    }
    // Not every answer says that the session is open.
    if (!isLoggedIn() && !(await apiSessionInvalidate())) {
      // Stops before the reset, so nobody is led to create a PIN without a session.
      throw new Error('Registered without a session');
    }
    await sleep(RESET_WAIT);
    onRegistrationComplete();
  };
}
