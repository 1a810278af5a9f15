import { useTranslation } from '#/shared/localization/useTranslation';
import { LoadFailed } from '../result/LoadFailed';
import { useFailedResult } from '../result/useFailedResult';

/** Stands in the place of a part of a screen that can't be drawn. */
export function ScreenPartFailed({ onRetry }: { onRetry: () => unknown }) {
  const { t } = useTranslation();
  const result = useFailedResult({ title: t('global.screenState.partFailed') });
  return <LoadFailed {...result} onRetry={onRetry} size="s" testID="ScreenPartFailed" />;
}
