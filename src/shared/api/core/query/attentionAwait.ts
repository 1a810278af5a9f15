import { focusManager } from '@tanstack/react-query';
import { noop } from '#/shared/other/core/noop';

/**
 * Does at once what the exchange takes for the user's activity, or as soon as somebody is there again.
 * Returns the way to call it off.
 */
export function attentionAwait(work: () => void): () => void {
  if (focusManager.isFocused()) {
    work();
    return noop;
  }
  const stop = focusManager.subscribe((isThere) => {
    if (!isThere) return;
    stop();
    work();
  });
  return stop;
}
