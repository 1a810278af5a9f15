import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { ModalClosedError } from '#/shared/designSystem';
import { PasskeyError } from './passkey/PasskeyError';
import { twoFaErrorIsCancelled } from './perform/twoFaErrorIsCancelled';
import { twoFaErrorReport } from './twoFaErrorReport';

/**
 * Runs a protected operation within a form or `useAction`, which tell the user what became of it.
 * Whichever way the user cancels, it ends as a dismissed modal does.
 */
export async function twoFaSubmit<Result>(run: () => Promise<Result>): Promise<Result> {
  try {
    return await run();
  } catch (error) {
    // The user's factors may have changed on another phone: the next try asks for the right ones.
    void queryInvalidate(apiSettingsQuery());
    if (twoFaErrorIsCancelled(error)) throw new ModalClosedError();
    if (error instanceof PasskeyError) {
      twoFaErrorReport(error);
      actionErrorMarkShown(error);
    }
    throw error;
  }
}
