/*
 * Shows a centred failure message with a restart button in place of the whole router. The error
 * boundary that draws it stands outside the navigation container, so nothing here can count on
 * navigation context, and the screen brings its own ScreenInsetProvider. The button calls
 * codePushRestart instead of trying to draw the failed tree again.
 */
import {
  ButtonPrimary,
  ButtonSimple,
  ResultSimple,
  ScreenTab,
  useFailedResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ScreenInsetProvider } from '#/shared/navigation/core/ScreenInsetProvider';
import { codePushRestart } from '#/shared/other/codePush/codePushRestart';

/** What is left of the app after an error that no screen could keep to itself. */
export function RouterError() {
  const { result } = useFailedResult({ text: t('app.error.text'), title: t('app.error.title') });
  return (
    <ScreenInsetProvider>
      <ScreenTab testID="RouterError">
        <ScreenTab.Content contentContainerStyle={{ justifyContent: 'center' }}>
          <ResultSimple {...result} />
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
