/*
 * Introduces the anti-phishing code and leads on to its main screen. Continuing sets a flag in the
 * store, which `useAntiPhishingNavigation` reads to skip this introduction afterwards.
 */
import { ButtonSimple, Screen, SPACE } from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AntiPhishingLandingPoints } from '../components/antiPhishing/AntiPhishingLandingPoints';
import { antiPhishingStoreActions } from '../core/antiPhishingStore';

/** Explains the anti-phishing code. */
export function AntiPhishingLandingScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'AntiPhishingLanding'>();

  const proceed = () => {
    antiPhishingStoreActions().setWasLandingScreenShown(true);
    // `replace` takes this screen off the stack, so going back from the main screen does not
    // return to the introduction.
    navigation.replace('AntiPhishingMain');
  };

  // The button shows unless `hideActionButton` is truthy; opened without params, the screen has it
  // too.
  return (
    <Screen testID={name}>
      <Screen.Content>
        <PageHeading
          description={t('antiPhishing.landing.desc')}
          title={t('antiPhishing.landing.title')}
        />
        <AntiPhishingLandingPoints style={{ paddingTop: SPACE.l }} />
      </Screen.Content>
      {!params?.hideActionButton && (
        <Screen.ButtonContainer backgroundColor="bgLayer1">
          <ButtonSimple onPress={proceed} testID="Continue" text={t('global.action.continue')} />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}
