import {
  apiAnswerIsLost,
  apiErrorGetMessage,
  apiErrorIsRefusal,
  apiOutcomeIsUnknown,
  isApiError,
} from '#/shared/api/core/error/apiError';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { t } from '#/shared/localization/t';
import { actionSubjectOf } from './actionSubject';

/** What the user is told when nobody knows whether the exchange has done what was asked. */
export type OutcomeUnknownWords = {
  /** A whole sentence: "Check your withdrawal history before you try again." */
  whereToLook?: string;
  /**
   * That leads to open orders, of which only a socket tells: while it is silent, what can be read is
   * named instead.
   */
  isLive?: boolean;
  /** In place of "We don’t know if this went through". */
  unknownTitle?: string;
};

const shown = new WeakSet<object>();

/** For a submit handler that has told the user about an error itself and throws it on. */
export function actionErrorMarkShown(error: unknown): void {
  if (typeof error === 'object' && error !== null) shown.add(error);
}

export function actionErrorIsShown(error: unknown): boolean {
  return shown.has(error as object);
}

type Words = OutcomeUnknownWords & { /** Whose action it was. */ account?: string };

function unknownShow(error: unknown, { account, isLive, unknownTitle, ...words }: Words): void {
  const isOutOfSight = isLive && tradeOwnLine.isSilent;
  const whereToLook = isOutOfSight ? t('action.whereToLookLater') : words.whereToLook;
  // Where money may have moved, a failing server's own words ("Try again") would mislead.
  const serverWords = !whereToLook && isApiError(error) ? apiErrorGetMessage(error) : undefined;
  const isPending = error instanceof HttpError && error.tag === 'pending';
  const reason = t(isPending ? 'action.pending' : 'action.noAnswer');
  toastErrorShow(`${reason} ${whereToLook ?? t('action.whereToLook')}`, {
    account,
    subject: actionSubjectOf(error) ?? 'action',
    title: unknownTitle ?? serverWords ?? t('action.unknown'),
  });
}

function failureShow(error: unknown): void {
  const isBlocked = error instanceof HttpError && error.tag === 'cloudflare';
  if (apiErrorShowToast(error) || isBlocked) return;
  if (apiErrorIsRefusal(error)) toastErrorShow(t('action.refused'));
  else toastErrorShow(t(apiAnswerIsLost(error) ? 'action.tryAgain' : 'action.failed'));
}

const reported = new WeakSet<object>();

/** For a press whose failure may have been told already. */
export function actionErrorReportOnce(error: unknown): void {
  if (!reported.has(error as object)) actionErrorReport(error);
}

/** Tells the user and the error reports why a submission failed. A dismissed modal is no failure. */
export function actionErrorReport(error: unknown, words: Words = {}): void {
  if (error instanceof ModalClosedError) return;
  if (error instanceof Error) reported.add(error);
  captureException(error);
  if (actionErrorIsShown(error)) return;
  if (apiOutcomeIsUnknown(error)) unknownShow(error, words);
  else failureShow(error);
}
