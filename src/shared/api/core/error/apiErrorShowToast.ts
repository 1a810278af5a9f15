import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { t } from '#/shared/localization/t';
import { apiErrorGetMessage, isApiError } from './apiError';
import { HttpError } from './HttpError';

/** Shows what a failed request has to say. True when the user then knows why it failed. */
export function apiErrorShowToast(error: unknown): boolean {
  if (isApiError(error) && error.data.isSessionOver) return true;
  const message = isApiError(error) ? apiErrorGetMessage(error) : undefined;
  if (message) {
    toastErrorShow(message);
    return true;
  }

  if (error instanceof HttpError && error.data.tag === 'unsent') {
    const { why } = error.data;
    // Of the session, the user is told where it is known.
    if (why === 'late' || why === 'offline') toastErrorShow(t(`api.httpError.${why}`));
    return true;
  }
  if (error instanceof HttpError && error.data.tag === 'cloudflare') {
    toastErrorShow(t('api.httpError.blockedByCf', { cfRay: error.data.cfRay }));
  }
  return false;
}
