/*
 * Loads the languages for messages, preselects the one stored for the user and, on confirm, saves
 * a different choice before it moves on to Kyc. The selection is derived from the user's own pick
 * and the stored language, and WelcomeLanguageScreenContent draws it. Both confirm and skip are
 * captured and end in goOn, but only confirm can write to the account.
 */
import { useEffect, useState } from 'react';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { ButtonPlain, ButtonSimple, Screen, ScreenStateNotAuthorized } from '#/shared/designSystem';
import { languageCommunicationListQuery } from '#/shared/localization/core/api/languageCommunicationListQuery';
import { languageCommunicationSetMutation } from '#/shared/localization/core/api/languageCommunicationSetMutation';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { WelcomeLanguageScreenContent } from '../components/WelcomeLanguageScreenContent';
import {
  languageCaptureCommunicationConfirmClicked,
  languageCaptureCommunicationScreenShown,
  languageCaptureCommunicationSkipClicked,
} from '../utils/welcomeCapture';

/** Lets a new user choose the language in which the exchange writes to them. */
export function WelcomeLanguageCommunicationScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { data: languages, isError, refetch } = useQuery(languageCommunicationListQuery());
  const current = useUser().data?.language;
  const [own, setOwn] = useState<string>();
  // Derived on each render rather than copied into state, so a user who loads late still gets a
  // preselection. With 'en' stored and nothing picked it is 'en'; after a press on 'de' it is
  // 'de', even if the stored value changes.
  const chosen = own ?? current;
  useEffect(() => languageCaptureCommunicationScreenShown(), []);

  // Replaces this screen, so going back from Kyc doesn't return to it.
  const goOn = () => navigation.replace('Kyc', { welcomeFlow: true });

  const confirm = async () => {
    languageCaptureCommunicationConfirmClicked(chosen);
    // Nothing to save when the choice equals the stored language, so no request is sent.
    if (!chosen || chosen === current) return goOn();
    // A failed save is reported and the screen stays open, so the user can try again or skip.
    await mutationExecute(languageCommunicationSetMutation(), chosen).then(goOn, actionErrorReport);
  };

  // A picked language is captured but dropped; the stored one stays in force.
  const skip = () => {
    languageCaptureCommunicationSkipClicked(current, chosen);
    goOn();
  };

  // Stands after the hooks, since React needs the same hooks to run in the same order on every
  // render.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID="WelcomeLanguageCommunication">
      <WelcomeLanguageScreenContent
        language={chosen}
        languageCurrent={current}
        languageKey="iso"
        languageList={languages}
        onLanguageSelect={({ iso }) => setOwn(iso)}
        onRetry={isError ? refetch : undefined}
        text={t('welcome.language.communication.text')}
        title={t('welcome.language.communication.title')}
      />
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          disabled={!languages || !chosen}
          onPress={confirm}
          testID="LanguageConfirm"
          text={t('global.action.continue')}
        />
        <ButtonSimple
          Button={ButtonPlain}
          onPress={skip}
          testID="LanguageSkip"
          text={t('welcome.skip')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
