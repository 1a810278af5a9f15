/*
 * Gives the provider buttons their press handler. A press gets a token from the provider,
 * exchanges it for a sign-in, and then goes one of three ways: to the consent screen for a new
 * account, through a modal that links an existing one, or straight on to whatever the sign-in
 * still needs. Errors from any of these steps end in the handler, which either opens a screen for
 * the account's state or reports them.
 */
import { AuthProviderLinkModal } from '#/features/auth/components/AuthProviderLinkModal';
import { OAuthSignUpModal } from '#/features/auth/components/OAuthSignUpModal';
import type { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import type {
  RegisterConsentParams,
  RegisterConsents,
} from '#/features/auth/core/RegisterConsentParams';
import {
  authCaptureProviderClicked,
  authCaptureProviderCreateAccountClicked,
} from '#/features/auth/utils/analytics/authCapture';
import { authLoginContinue } from '#/features/auth/utils/login/authLoginContinue';
import { authLoginHandleError } from '#/features/auth/utils/login/authLoginHandleError';
import { authLoginWithProvider } from '#/features/auth/utils/login/authLoginWithProvider';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { appsflyerSessionStart } from '#/shared/capture/core/appsflyer';
import { modalPresent } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { authProviderTokenAsk } from './authProviderTokenAsk';

/**
 * Signing in with another company's account. `registerConsent` is what a guest who is signing up
 * has agreed to already; only others are asked whether they want a new account.
 */
export function useOAuthButtons(registerConsent?: RegisterConsents) {
  const navigation = useNavigation();

  const registerOpen = async (provider: AuthProvider, token: string) => {
    // If this modal rejects, neither the capture nor the navigation below takes place.
    if (!registerConsent) await modalPresent(OAuthSignUpModal);
    authCaptureProviderCreateAccountClicked(provider);
    // The token travels with the route, so the next screen needn't ask the provider again.
    // `consents` stays undefined for a guest who came through the modal.
    const params: RegisterConsentParams = { provider, token, consents: registerConsent };
    navigation.navigate('RegisterConsent', params);
  };

  const login = async (provider: AuthProvider) => {
    // Nothing is awaited before this call, so the provider's window is still opened within the
    // press, as browsers demand.
    const token = await authProviderTokenAsk(provider);
    const result = await authLoginWithProvider(provider, token);
    // Whoever has left the sign-in meanwhile isn't taken back to it.
    if ((result.consent || result.connection) && !navigation.isFocused()) return;
    // Consent goes first: an answer that has both `consent` and `connection` leads to
    // registration, and the link modal isn't shown.
    if (result.consent) {
      await registerOpen(provider, token);
      return;
    }
    // After linking, the modal's result replaces the first answer, for the user's id as well as
    // for the steps still due.
    const linked = result.connection
      ? await modalPresent(AuthProviderLinkModal, { provider, token })
      : result;
    if (linked.user_id) appsflyerSessionStart(linked.user_id);
    await authLoginContinue(linked, navigation);
  };

  return {
    onProviderSubmit: (provider: AuthProvider) => async () => {
      authCaptureProviderClicked({ provider });
      try {
        // `authLoginHandleError` throws on whatever it has no screen for, and the outer `catch`
        // reports that. An error it has handled ends here without a report.
        await login(provider).catch((error) => authLoginHandleError(error, navigation));
      } catch (error) {
        actionErrorReport(error);
      }
    },
  };
}
