import { contextBind } from '#/platform/asyncContext';
import { noop } from '#/shared/other/core/noop';
import { twoFaErrorIsUnsent } from './twoFaErrors';

/**
 * Runs an operation for the modal, which stays open with all that was typed when nothing was sent, and
 * for the errors that `isRetried`. It gets these back.
 */
type Attempt<Result> = (
  operation: () => Promise<Result>,
  isRetried?: (error: unknown) => boolean,
) => Promise<void>;

/** Runs operations from within a modal until one of them, or the user, has ended the flow. */
export function twoFaPerformInModal<Result>(
  present: (attempt: Attempt<Result>) => Promise<void>,
): Promise<Result> {
  // What was to be confirmed sends it, and not the modal.
  const perform = contextBind((operation: () => Promise<Result>) => operation());
  return new Promise((resolve, reject) => {
    let running = Promise.resolve();
    const attempt: Attempt<Result> = (operation, isRetried) => {
      const outcome = perform(operation).then(resolve, (error) => {
        if (isRetried?.(error) || twoFaErrorIsUnsent(error)) throw error;
        reject(error);
      });
      running = outcome.catch(noop);
      return outcome;
    };
    // A modal that leaves during an operation doesn't cancel it: what the exchange answers counts.
    present(attempt).catch((error) => running.then(() => reject(error)));
  });
}
