import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';

/**
 * For the `catch` of an action's step that moves nothing: a lost answer leaves no doubt there, so
 * the user is told `text` in place of an unknown outcome.
 */
export function actionPreparationFail(error: unknown, text: string): never {
  if (!apiOutcomeIsUnknown(error)) throw error;
  toastErrorShow(text);
  throw new ModalClosedError();
}
