import { ResultNotFound, ResultSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Stands where no market matches. */
export function MarketListNothing() {
  const { t } = useTranslation();
  return (
    <ResultSimple Result={ResultNotFound} style={{ marginTop: 48 }} title={t('markets.empty')} />
  );
}
