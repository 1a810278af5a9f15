import { t } from '#/shared/localization/t';
import { ButtonRetry } from '../button/ButtonRetry';
import { ResultSimple } from '../result/ResultSimple';
import { useFailedResult } from '../result/useFailedResult';

/** Stands in the place of a part of a screen that can't be drawn. */
export function ScreenPartFailed({ onRetry }: { onRetry: () => unknown }) {
  const { result, retryText } = useFailedResult({ title: t('global.screenState.partFailed') });
  return (
    <ResultSimple {...result} size="s" testID="ScreenPartFailed">
      <ButtonRetry onPress={onRetry} text={retryText} />
    </ResultSimple>
  );
}
