import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  modalPresent,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import { TotpDisable } from '../components/totp/TotpDisable';
import { TotpEnable } from '../components/totp/TotpEnable';
import { TotpEnableSuccessModal } from '../components/totp/TotpEnableSuccessModal';

function totpHandleSuccess(): void {
  modalPresent(TotpEnableSuccessModal).catch(noop);
}

/** Turns the codes of an authenticator app on and off. */
export function TotpScreen() {
  const { t } = useTranslation();
  const isLoggedIn = useIsLoggedIn();
  const user = useUser().data;
  useScreenshotSecureScreen();

  if (!isLoggedIn) {
    return (
      <Screen>
        <ScreenStateNotAuthorized
          Screen={Screen}
          text={t('twoFa.state.auth.text')}
          title={t('twoFa.state.auth.title')}
        />
      </Screen>
    );
  }
  if (!user) return <ScreenStateLoading />;
  return user.isTwoFactorEnabled ? <TotpDisable /> : <TotpEnable onDidEnable={totpHandleSuccess} />;
}
