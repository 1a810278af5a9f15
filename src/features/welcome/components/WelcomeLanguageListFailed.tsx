/*
 * Shows a plain error result with a secondary button underneath. Pressing the button calls the
 * caller's onRetry, whose promise goes back to the button; no state about the retry is kept here.
 */
import { ButtonSecondary, ButtonSimple, ResultError, ResultSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Stands where a list of languages couldn't be loaded. */
export function WelcomeLanguageListFailed({ onRetry }: { onRetry: () => Promise<unknown> }) {
  const { t } = useTranslation();
  return (
    <ResultSimple Result={ResultError} title={t('welcome.language.failed')}>
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={onRetry}
        testID="LanguagesRetry"
        text={t('welcome.language.retry')}
      />
    </ResultSimple>
  );
}
