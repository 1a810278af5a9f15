import {
  ButtonPrimary,
  ButtonSimple,
  ResultError,
  ResultSimple,
  ScreenTab,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ScreenInsetProvider } from '#/shared/navigation/core/ScreenInsetProvider';
import { codePushRestart } from '#/shared/other/codePush/codePushRestart';

/** What is left of the app after an error that no screen could keep to itself. */
export function RouterError() {
  const { t } = useTranslation();
  return (
    <ScreenInsetProvider>
      <ScreenTab testID="RouterError">
        <ScreenTab.Content contentContainerStyle={{ justifyContent: 'center' }}>
          <ResultSimple
            Result={ResultError}
            text={t('app.error.text')}
            title={t('app.error.title')}
          />
        </ScreenTab.Content>
        <ScreenTab.ButtonContainer style={{ marginBottom: 0 }}>
          <ButtonSimple
            Button={ButtonPrimary}
            onPress={codePushRestart}
            testID="Restart"
            text={t('app.error.restart')}
          />
        </ScreenTab.ButtonContainer>
      </ScreenTab>
    </ScreenInsetProvider>
  );
}
