/*
 * Shows a failure notice whose retry is the caller's onRetry, handed on unchanged with its
 * promise.
 */
import { LoadFailed } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Stands where markets couldn't be loaded. */
export function MarketListFailed({ onRetry }: { onRetry: () => Promise<unknown> }) {
  return (
    <LoadFailed onRetry={onRetry} style={{ marginTop: 48 }} title={t('markets.failed.title')} />
  );
}
