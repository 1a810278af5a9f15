/*
 * Draws the two states that NavigationErrorBoundary puts in place of a screen: one for a screen
 * that threw, one for a screen whose code could not be loaded. Both fill a ScreenStateResult built
 * on the given Screen and carry the same testID, so they differ by text and button. The boundary
 * hands in the retry, and only the outdated case goes round it by restarting the app.
 */
import { appIsOutdated } from '#/platform/appOutdated';
import { appRestart } from '#/platform/appRestart';
import { ButtonRetry } from '#/shared/designSystem/components/button/ButtonRetry';
import { ButtonSimple } from '#/shared/designSystem/components/button/ButtonSimple';
import { ResultError } from '#/shared/designSystem/components/result/results';
import { useFailedResult } from '#/shared/designSystem/components/result/useFailedResult';
import { ScreenStateResult } from '#/shared/designSystem/components/screen/ScreenStateResult';
import type { ScreenMember } from '#/shared/designSystem/components/screen/screenMember';
import { t } from '#/shared/localization/t';

type NavigationErrorStateProps = {
  Screen: ScreenMember;
  /** Under which the error was reported. */
  exceptionId?: string;
  /**
   * The result is ignored, so the boundary can pass its async retry as well as the plain one.
   */
  onRetry: () => unknown;
};

/** Stands in the place of a screen that failed. */
export function NavigationErrorState({ Screen, exceptionId, onRetry }: NavigationErrorStateProps) {
  // Begins with a line break to put the code on a line of its own below the text. The boundary
  // learns the id only after it has caught the error, so the first drawing may have none and
  // leaves the code out.
  const code = exceptionId ? `\n${t('navigation.error.code', { id: exceptionId })}` : '';
  const { result, retryText } = useFailedResult({
    text: `${t('navigation.error.text')}${code}`,
    title: t('navigation.error.title'),
  });
  return (
    <ScreenStateResult {...result} Screen={Screen} testID="NavigationErrorState">
      <ButtonRetry onPress={onRetry} text={retryText} />
    </ScreenStateResult>
  );
}

/** Stands in the place of a screen whose code didn't come: for now, or for good after a new release. */
export function NavigationMissingState({ Screen, onRetry }: NavigationErrorStateProps) {
  const isOutdated = appIsOutdated();
  return (
    <ScreenStateResult
      Result={ResultError}
      Screen={Screen}
      testID="NavigationErrorState"
      text={isOutdated ? t('navigation.outdated.text') : t('global.checkConnection')}
      title={isOutdated ? t('navigation.outdated.title') : t('modal.notLoaded')}
    >
      {isOutdated ? (
        <ButtonSimple
          onPress={appRestart}
          testID="NewVersionLoad"
          text={t('navigation.outdated.load')}
        />
      ) : (
        <ButtonRetry onPress={onRetry} />
      )}
    </ScreenStateResult>
  );
}
