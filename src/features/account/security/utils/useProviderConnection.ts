/*
 * Gives the press handlers that connect or disconnect a Google or Apple account. Each handler
 * looks at the provider list to see which is due, asks for two-factor proof and runs the matching
 * mutation with it. Errors from either path end in one reporter, and a success toast appears only
 * after the mutation has gone through.
 */
import { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import {
  authProviderAddMutation,
  authProviderDeleteMutation,
  authProviderListQuery,
} from '#/features/auth/core/api/authProviders';
import { authCaptureProviderLinkClicked } from '#/features/auth/utils/analytics/authCapture';
import { authProviderTokenAsk } from '#/features/auth/utils/provider/authProviderTokenAsk';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import { twoFaErrorReport } from '#/features/twoFa/utils/twoFaErrorReport';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { useUser } from '#/shared/api/core/session/useUser';
import { modalPresent, toastInfoShow, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AuthProviderRemoveModal } from '../components/provider/AuthProviderRemoveModal';
import { ConfirmDisconnectOAuthModal } from '../components/provider/ConfirmDisconnectOAuthModal';

/** Connects or disconnects one provider, whichever is due. */
function useCommonProviderConnection(provider: AuthProvider): () => Promise<void> {
  const navigation = useNavigation();
  const user = useUser().data;
  // A provider counts as connected only when its entry in the list has a non-empty `connectionId`.
  const isConnected = Boolean(useQuery(authProviderListQuery()).data?.[provider]?.connectionId);
  const providerText = t(`oAuthContainer.${provider}`);

  const connect = async (user: ApiUser) => {
    authCaptureProviderLinkClicked(provider);
    // Connecting needs two-factor proof, so a user without it is sent to set it up, before the
    // provider is asked for a token. The connection is not resumed afterwards; the user has to
    // press again.
    if (!twoFaIsEnrolled(user)) {
      toastInfoShow(t('accountAuthProviders.toast.twoFa'));
      navigation.navigate('Account2FA');
      return;
    }
    // The token comes first because the mutation sends it together with the proof. If asking for
    // it fails, no two-factor step follows.
    const token = await authProviderTokenAsk(provider);
    await twoFaPerform(
      (twoFa) => mutationExecute(authProviderAddMutation(), { provider, token, twoFa }),
      { user },
    );
    toastSuccessShow(t('accountAuthProviders.toast.connected', { provider: providerText }));
  };

  const disconnect = async (user: ApiUser) => {
    // In either of these cases the modal is all that happens: no mutation is run and no toast is
    // shown.
    if (user.isPasswordCreateEnabled || !twoFaIsEnrolled(user)) {
      await modalPresent(AuthProviderRemoveModal);
      return;
    }
    // The two-factor step starts only once this promise is fulfilled; a rejection skips the
    // removal and goes to the shared catch.
    await modalPresent(ConfirmDisconnectOAuthModal, { providerText });
    await twoFaPerform(
      (twoFa) => mutationExecute(authProviderDeleteMutation(), { provider, twoFa }),
      { user },
    );
    toastSuccessShow(t('accountAuthProviders.toast.disconnected', { provider: providerText }));
  };

  // Does nothing until the user has loaded. Both paths receive the checked user as an argument, so
  // they need no check for undefined.
  return async () => {
    if (!user) return;
    await (isConnected ? disconnect(user) : connect(user)).catch(twoFaErrorReport);
  };
}

/**
 * The two hook calls are fixed and unconditional, which keeps React's hook order stable.
 */
export function useProviderConnection() {
  return {
    onGoogleProviderPress: useCommonProviderConnection(AuthProvider.Google),
    onAppleProviderPress: useCommonProviderConnection(AuthProvider.Apple),
  };
}
