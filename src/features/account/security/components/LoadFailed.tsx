/*
 * Shows an error result with the caller's title and a retry button that runs onRetry.
 */
import { ButtonSecondary, ButtonSimple, ResultError, ResultSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/**
 * onRetry returns a promise, so a query's refetch can be passed as it is.
 */
type LoadFailedProps = { title: string; onRetry: () => Promise<unknown> };

/** Stands for data that didn't load. */
export function LoadFailed({ title, onRetry }: LoadFailedProps) {
  const { t } = useTranslation();
  return (
    <ResultSimple Result={ResultError} title={title}>
      <ButtonSimple
        autoLoading
        Button={ButtonSecondary}
        onPress={onRetry}
        testID="Retry"
        text={t('accountSecurity.retry')}
      />
    </ResultSimple>
  );
}
