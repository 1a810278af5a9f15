/*
 * Shows the form for turning authenticator codes on or off, depending on the user's
 * `isTwoFactorEnabled`. Guests and a user who hasn't loaded are dealt with first.
 */
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUserFollowed } from '#/shared/api/core/session/useUser';
import { modalPresent } from '#/shared/designSystem';
import { AccountPending } from '#/shared/navigation/components/AccountGate';
import { TwoFaNotAuthorized } from '../components/TwoFaNotAuthorized';
import { TotpDisable } from '../components/totp/TotpDisable';
import { TotpEnable } from '../components/totp/TotpEnable';
import { TotpEnableSuccessModal } from '../components/totp/TotpEnableSuccessModal';

function totpHandleSuccess(): void {
  // Nothing here waits for the modal to close.
  void modalPresent(TotpEnableSuccessModal);
}

/** Turns the codes of an authenticator app on and off. */
export function TotpScreen() {
  const isLoggedIn = useIsLoggedIn();
  const user = useUserFollowed().data;
  // Called ahead of the early returns, since a hook must not be skipped between renders.
  useScreenshotSecureScreen();

  if (!isLoggedIn) return <TwoFaNotAuthorized />;
  if (!user) return <AccountPending />;
  // The flag alone decides, so once the followed user reports codes as enabled, `TotpDisable`
  // takes the place of `TotpEnable`.
  return user.isTwoFactorEnabled ? <TotpDisable /> : <TotpEnable onDidEnable={totpHandleSuccess} />;
}
