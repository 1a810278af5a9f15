import { LoadFailed } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Stands where markets couldn't be loaded. */
export function MarketListFailed({ onRetry }: { onRetry: () => Promise<unknown> }) {
  const { t } = useTranslation();
  return (
    <LoadFailed onRetry={onRetry} style={{ marginTop: 48 }} title={t('markets.failed.title')} />
  );
}
