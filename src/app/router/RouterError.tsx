import {
  ButtonPrimary,
  ButtonSimple,
  ResultError,
  ScreenStateResult,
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
      <ScreenStateResult
        Result={ResultError}
        Screen={ScreenTab}
        testID="RouterError"
        text={t('app.error.text')}
        title={t('app.error.title')}
      >
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={codePushRestart}
          testID="Restart"
          text={t('app.error.restart')}
        />
      </ScreenStateResult>
    </ScreenInsetProvider>
  );
}
