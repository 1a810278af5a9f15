import type { Action } from '#/shared/action/actionRun';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { ModalClosedError, toastSuccessShow } from '#/shared/designSystem';

/** A form that pays is left after an unknown outcome too: another press might pay twice. */
export function botFormAction(leave: () => void, whereToLook: string): Action {
  return { ...botEditAction(leave, whereToLook), onUnknown: leave };
}

/** One that only changes settings stays as it was filled in. */
export function botEditAction(leave: () => void, whereToLook: string): Action {
  return { onDone: leave, whereToLook };
}

/** Tells of a success, and of a refusal, in a toast: the form's fields stay as they are. */
export async function botOutcomeToast(request: Promise<unknown>, doneText: string): Promise<void> {
  await request.catch((error: unknown) => {
    throw apiErrorIsRefusal(error) && apiErrorShowToast(error) ? new ModalClosedError() : error;
  });
  toastSuccessShow(doneText);
}
