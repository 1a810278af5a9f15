/*
 * Explains what notifications are for and offers to allow or skip them. Allow, skip and the
 * intercepted back navigation end in the same leave, which marks the welcome as finished, returns
 * to Tabs and hands on a waiting deeplink. The heading, the text and the picture all follow one
 * flag, read when the screen opens.
 */
import { useState } from 'react';
import { ButtonPlain, ButtonSimple, Screen, SPACE, Styles, Text } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { notificationsPermissionRequest } from '#/shared/notifications/notificationsPermission';
import { generalStoreActions, WelcomeStep } from '#/shared/other/store/generalStore';
import { WelcomeNotificationPicture } from '../components/WelcomeNotificationPicture';
import { rfqEntryIsCampaign } from '../utils/rfqEntryIsCampaign';

/** The first screen of a new installation: asks for the permission to notify. */
export function WelcomeNotificationScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<'WelcomeNotification'>();
  // The function itself is passed, so React calls it once, on the first render. The attribution
  // may stop being fresh while the screen is open, and the texts shouldn't switch under the
  // reader.
  const [isForQuotes] = useState(rfqEntryIsCampaign);

  // The order matters: the step is stored and Tabs is in front before the deeplink is emitted.
  // Emitted earlier, whatever it opened could be closed again by popTo.
  const leave = () => {
    generalStoreActions().setWelcomeStep(WelcomeStep.Finished);
    navigation.popTo('Tabs');
    // The link that opened the app has waited for the user's answer.
    if (params?.deeplink) eventBusEmit('deeplink', [params.deeplink]);
  };
  // Going back counts as an answer too; without this the step would stay unfinished and a waiting
  // deeplink wouldn't be emitted.
  useNavigationBackIntercept(true, leave, false);

  // With finally, the user leaves whether the permission is granted, refused or the request fails.
  // The returned promise lets the button show loading meanwhile.
  const turnOn = () => notificationsPermissionRequest().finally(leave);

  return (
    <Screen testID="WelcomeNotification">
      <Screen.Content>
        <WelcomeNotificationPicture isForQuotes={isForQuotes} />
        <Text.Heading style={styles.title} variant="h1">
          {t(isForQuotes ? 'welcome.notification.quote.title' : 'welcome.notification.title')}
        </Text.Heading>
        <Text style={styles.text} variant="body-l">
          {t(isForQuotes ? 'welcome.notification.quote.text' : 'welcome.notification.text')}
        </Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          onPress={turnOn}
          testID="NotificationsAllow"
          text={t('welcome.notification.allow')}
        />
        <ButtonSimple
          Button={ButtonPlain}
          onPress={leave}
          testID="NotificationsSkip"
          text={t('welcome.notification.skip')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const styles = Styles.create({
  title: { marginTop: SPACE.xxl },
  text: { marginBottom: SPACE.l, marginTop: SPACE.m },
});
