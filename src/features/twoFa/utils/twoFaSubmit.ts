import { isApiError } from '#/shared/api/core/error/apiError';
import { twoFaErrorReport } from './twoFaErrorReport';

/**
 * Runs the protected operation of a form. The exchange's refusals go on to the form, which shows
 * them at its fields; true when the operation succeeded.
 */
export async function twoFaSubmit(run: () => Promise<unknown>): Promise<boolean> {
  try {
    await run();
    return true;
  } catch (error) {
    if (isApiError(error)) throw error;
    twoFaErrorReport(error);
    return false;
  }
}
