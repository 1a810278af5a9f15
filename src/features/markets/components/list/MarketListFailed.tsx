import { ButtonSecondary, ButtonSimple, ResultError, ResultSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Stands where markets couldn't be loaded. */
export function MarketListFailed({ onRetry }: { onRetry: () => Promise<unknown> }) {
  const { t } = useTranslation();
  return (
    <ResultSimple Result={ResultError} style={{ marginTop: 48 }} title={t('markets.failed.title')}>
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={onRetry}
        size="m"
        testID="Markets/retry"
        text={t('markets.failed.retry')}
      />
    </ResultSimple>
  );
}
