import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { toastErrorShow } from '../toast/toastShow';

/**
 * For the `catch` of an action's step that moves nothing: a lost answer leaves no doubt there, so
 * the user is told `text` in place of an unknown outcome.
 */
export function actionPreparationFail(error: unknown, text: string): never {
  if (!apiOutcomeIsUnknown(error)) throw error;
  toastErrorShow(text);
  throw new ModalClosedError();
}
