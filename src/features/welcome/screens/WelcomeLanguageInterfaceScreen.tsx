/*
 * Offers the languages of the interface with the current one preselected, and applies the choice
 * only when it is confirmed. A press on a row changes just the local state;
 * languageInterfaceChange does the switch and its result decides whether the screen closes.
 */
import { useEffect, useState } from 'react';
import { languageInterfaceChange } from '#/features/account/components/language/languageInterfaceChange';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ButtonSimple, Screen } from '#/shared/designSystem';
import { languageInterfaceListQuery } from '#/shared/localization/core/api/languageInterfaceListQuery';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { WelcomeLanguageScreenContent } from '../components/WelcomeLanguageScreenContent';
import { languageCaptureInterfaceScreenShown } from '../utils/welcomeCapture';

/** Lets the user choose the language of the app's texts. */
export function WelcomeLanguageInterfaceScreen() {
  const { language: current } = useTranslation();
  const navigation = useNavigation();
  const { data: languages, isError, refetch } = useQuery(languageInterfaceListQuery());
  // The current language only seeds this state. A later change of current moves the row marked as
  // current, but not the selection.
  const [chosen, setChosen] = useState(current);
  useEffect(() => languageCaptureInterfaceScreenShown(), []);

  // The screen closes only on a truthy result. Otherwise it stays with the selection kept, so
  // another press on confirm tries the same language again.
  const confirm = async () => {
    if (await languageInterfaceChange(chosen)) navigation.goBack();
  };

  // Confirm is disabled until there is a list. The retry is passed on only while the query is in
  // error, which tells the content to show a failure instead of loading.
  return (
    <Screen testID="WelcomeLanguageInterface">
      <WelcomeLanguageScreenContent
        language={chosen}
        languageCurrent={current}
        languageKey="iso"
        languageList={languages}
        onLanguageSelect={({ iso }) => setChosen(iso)}
        onRetry={isError ? refetch : undefined}
        text={t('welcome.language.interface.text')}
        title={t('welcome.language.interface.title')}
      />
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          disabled={!languages}
          onPress={confirm}
          testID="LanguageConfirm"
          text={t('global.action.confirm')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
