/*
 * Presents three paragraphs about passkeys above a button that makes one for the loaded user. The
 * screen reports that it was shown when it mounts, and reports each finished attempt with its
 * error, if any. A successful attempt puts the `Passkeys` screen in place of this one; a failed
 * one leaves the user here to try again.
 */
import Fingerprint from 'lucide-react-native/icons/fingerprint-pattern';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { useEffect, useEffectEvent } from 'react';
import { useAction } from '#/shared/action/useAction';
import { useUser } from '#/shared/api/core/session/useUser';
import { ButtonSimple, Icon, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Paragraph } from '../components/passkey/Paragraph';
import {
  passkeyCaptureLandingClick,
  passkeyCaptureLandingScreenShown,
} from '../utils/analytics/passkeyCapture';
import { passkeyCreate } from '../utils/passkey/passkeyCreate';

/** Explains passkeys and makes the first one. */
export function PasskeyLandingScreen() {
  const navigation = useNavigation();
  const user = useUser().data;

  // The effect event reads the current user without being a dependency, so a user who loads later
  // doesn't cause a second report. If the user isn't there yet at mounting, the report carries
  // false for both factors.
  const onShown = useEffectEvent(() => passkeyCaptureLandingScreenShown(user));
  useEffect(() => onShown(), []);

  const create = useAction(async () => {
    // The button is disabled without a user as well; this check also narrows the type for
    // `passkeyCreate`.
    if (!user) return;
    // A failure comes back as a value here, so the lines below run for it too and it gets
    // reported.
    const error = await passkeyCreate(user);
    passkeyCaptureLandingClick({ error });
    // `replace` takes this screen off the stack, so going back from the list doesn't lead to the
    // introduction again.
    if (!error) navigation.replace('Passkeys');
  });

  return (
    <Screen testID="PasskeyLanding">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xxl }}>
        <Text.Heading>{t('account.passkey.landing.title')}</Text.Heading>
        <Paragraph
          description={t('account.passkey.landing.device.text')}
          Icon={<Icon color="accentBlue" Icon={Fingerprint} size={32} />}
          title={t('account.passkey.landing.device.title')}
        />
        <Paragraph
          description={t('account.passkey.landing.phishing.text')}
          Icon={<Icon color="accentBlue" Icon={ShieldCheck} size={32} />}
          title={t('account.passkey.landing.phishing.title')}
        />
        <Paragraph
          description={t('account.passkey.landing.phone.text')}
          Icon={<Icon color="accentBlue" Icon={Smartphone} size={32} />}
          title={t('account.passkey.landing.phone.title')}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          disabled={!user}
          onPress={create.run}
          testID="PasskeyCreate"
          text={t('account.passkey.landing.button')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
