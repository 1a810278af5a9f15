import { useState } from 'react';
import { actionLatestTell } from '#/shared/action/actionLatest';
import { t } from '#/shared/localization/t';
import { ResultError, ResultSuccess, ResultWarning } from './results';

/**
 * The sign and the words for what can't be drawn. Whoever has just done something hears of that first:
 * what failed was to tell of it. "Try again" would then read as if it did that once more.
 */
export function useFailedResult(words: { text?: string; title: string }) {
  const [latest] = useState(actionLatestTell);
  if (!latest) return { result: { Result: ResultError, ...words } };
  const { isDone, ...told } = latest;
  return {
    result: { Result: isDone ? ResultSuccess : ResultWarning, ...told },
    retryText: t('action.done.details'),
  };
}
