/*
 * Shows a not-found result with a title alone, offering no action.
 */
import { ResultNotFound, ResultSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Stands where no market matches. */
export function MarketListNothing() {
  return (
    <ResultSimple Result={ResultNotFound} style={{ marginTop: 48 }} title={t('markets.empty')} />
  );
}
