import { actionsSent } from '#/shared/action/actionStep';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { t } from '#/shared/localization/t';
import { apiErrorGetMessage, isApiError } from './apiError';
import { HttpError, type UnsentReason } from './HttpError';

function unsentShow(why: UnsentReason): void {
  // The end of the session has been told.
  if (why === 'signedOut') return;
  const text = t(`api.httpError.${why}`);
  if (why === 'unanswered') {
    const [{ unknownTitle, whereToLook } = {}] = actionsSent();
    const title = unknownTitle ?? t('api.httpError.unansweredTitle');
    toastErrorShow(whereToLook ? `${text} ${whereToLook}` : text, { title });
  } else {
    // The window may start anew, as the other account's, which a notice outlives.
    const isNotice = why === 'otherAccount';
    toastErrorShow(text, isNotice ? { account: null, subject: 'session' } : {});
  }
}

/** Shows what a failed request has to say. True when the user then knows why it failed. */
export function apiErrorShowToast(error: unknown): boolean {
  if (isApiError(error) && error.data.isSessionOver) return true;
  const message = isApiError(error) ? apiErrorGetMessage(error) : undefined;
  if (message) {
    toastErrorShow(message);
    return true;
  }

  if (error instanceof HttpError && error.data.tag === 'unsent') {
    unsentShow(error.data.why);
    return true;
  }
  if (error instanceof HttpError && error.data.tag === 'cloudflare') {
    toastErrorShow(t('api.httpError.blockedByCf', { cfRay: error.data.cfRay }));
  }
  return false;
}
