/*
 * Shows passkeys and authenticator codes as two rows, each with its state and a way to its own
 * screen. Both states come from the followed user, as does the alert for someone who has neither.
 * Nothing is changed here; the screens behind the rows do that.
 */
import Fingerprint from 'lucide-react-native/icons/fingerprint-pattern';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUserFollowed } from '#/shared/api/core/session/useUser';
import { AlertSimple, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountPending } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { TwoFaMethod } from '../components/TwoFaMethod';
import { TwoFaNotAuthorized } from '../components/TwoFaNotAuthorized';
import { twoFaIsEnrolled } from '../core/twoFaIsEnrolled';

/** The second factors that the user can have. */
export function TwoFaScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const user = useUserFollowed().data;

  // Being logged in is checked before the user, because a guest has no account to wait for and
  // would otherwise see the pending view.
  if (!isLoggedIn) return <TwoFaNotAuthorized />;
  if (!user) return <AccountPending />;
  // The passkey row opens the list when passkeys are on and the introduction when they are off,
  // whereas the codes row has one target, as `TotpScreen` picks its own form. A user with codes
  // but no passkey thus sees no alert, and the passkey row leads to `PasskeyLanding`.
  return (
    <Screen testID="Account2FA">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }} withRefresh>
        <Text.Heading>{t('twoFa.settings.title')}</Text.Heading>
        <Text style={{ marginBottom: SPACE.s }}>{t('twoFa.settings.text')}</Text>
        {!twoFaIsEnrolled(user) && <AlertSimple text={t('twoFa.settings.none')} />}
        <TwoFaMethod
          Icon={Fingerprint}
          isOn={user.isPasskeyEnabled}
          onPress={() => navigation.navigate(user.isPasskeyEnabled ? 'Passkeys' : 'PasskeyLanding')}
          testID="TwoFaPasskeys"
          text={t('twoFa.settings.passkey.text')}
          title={t('twoFa.settings.passkey.title')}
        />
        <TwoFaMethod
          Icon={Smartphone}
          isOn={user.isTwoFactorEnabled}
          onPress={() => navigation.navigate('AccountTotp')}
          testID="TwoFaTotp"
          text={t('twoFa.settings.totp.text')}
          title={t('twoFa.settings.totp.title')}
        />
      </Screen.Content>
    </Screen>
  );
}
