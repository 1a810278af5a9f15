import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { t } from '#/shared/localization/t';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { toastErrorShow } from '../toast/toastShow';

const shown = new WeakSet<object>();

/** For a submit handler that has told the user about an error itself and throws it on. */
export function formErrorMarkShown(error: unknown): void {
  if (typeof error === 'object' && error !== null) shown.add(error);
}

function errorShow(error: unknown): void {
  const isHttp = error instanceof HttpError;
  if (apiErrorShowToast(error) || (isHttp && error.tag === 'cloudflare')) return;
  // A request without an answer may have done its work all the same.
  toastErrorShow(t(isHttp ? 'form.submit.noAnswer' : 'form.submit.failed'));
}

/** Tells the user and the error reports why a submission failed. A dismissed modal is no failure. */
export function formErrorReport(error: unknown): void {
  if (error instanceof ModalClosedError) return;
  captureException(error);
  if (!shown.has(error as object)) errorShow(error);
}
