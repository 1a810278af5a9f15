import { HttpStatus } from '../http/HttpStatus';
import { type ApiErrorBody, HttpError } from './HttpError';

type ApiHttpError = HttpError & { readonly tag: 'api'; readonly data: ApiErrorBody };

/** Whether the exchange answered with an error body. */
export function isApiError(error: unknown): error is ApiHttpError {
  return error instanceof HttpError && error.tag === 'api';
}

/** The service's words for the user, if it sent any. */
export function apiErrorGetMessage(error: ApiHttpError): string | undefined {
  const { errors, message } = error.data;
  const [firstField] = Object.values(errors ?? {});
  return firstField?.[0] || message || undefined;
}

export function apiErrorHasField(error: ApiHttpError, field: string): boolean {
  const { errors } = error.data;
  return errors !== undefined && Object.hasOwn(errors, field);
}

/** Whether the exchange has decided against the request: asking again gives the same answer. */
export function apiErrorIsRefusal(error: unknown): error is ApiHttpError {
  return isApiError(error) && error.data.status < 500;
}

/** Whether the exchange has answered that nobody is signed in, and not that a field such as a code is wrong. */
export function apiErrorIsGuest(error: unknown): error is ApiHttpError {
  if (!isApiError(error) || error.data.status !== HttpStatus.Unauthorized) return false;
  return Object.keys(error.data.errors ?? {}).length === 0;
}

/** Whether the exchange has answered that there is no such record. */
export function apiErrorIsNotFound(error: unknown): boolean {
  return isApiError(error) && error.data.status === HttpStatus.NotFound;
}

/** Catches the error of a request: null stands for a record that the exchange doesn't have. */
export function apiNullIfNotFound(error: unknown): null {
  if (apiErrorIsNotFound(error)) return null;
  throw error;
}

/**
 * Whether nobody knows what a request has done: there was no answer, none that can be read, or the
 * exchange itself lost its way.
 */
export function apiAnswerIsLost(error: unknown): error is HttpError {
  if (isApiError(error)) return !apiErrorIsRefusal(error);
  return error instanceof HttpError && error.tag !== 'cloudflare' && error.tag !== 'unsent';
}

/** Whether a request may have moved or changed something although it failed. */
export function apiOutcomeIsUnknown(error: unknown): boolean {
  return apiAnswerIsLost(error) && !error.isHarmless;
}
