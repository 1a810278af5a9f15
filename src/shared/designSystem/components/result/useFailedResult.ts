import { useState } from 'react';
import { actionLatestTell } from '#/shared/action/actionLatest';
import { ResultError, ResultSuccess, ResultWarning } from './results';

/**
 * The sign and the words for what can't be drawn. Whoever has just done something hears of that first:
 * what failed was to tell of it.
 */
export function useFailedResult(words: { text?: string; title: string }) {
  const [latest] = useState(actionLatestTell);
  if (!latest) return { Result: ResultError, ...words };
  const { isDone, ...told } = latest;
  return { Result: isDone ? ResultSuccess : ResultWarning, ...told };
}
