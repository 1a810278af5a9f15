import { apiErrorHasField, apiErrorIsRefusal, isApiError } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { HttpStatus } from '#/shared/api/core/http/HttpStatus';
import { PasskeyError } from '../passkey/PasskeyError';

function isFieldError(error: unknown, field: 'passkey' | 'totp' | 'code'): boolean {
  return isApiError(error) && apiErrorHasField(error, field);
}

/** The passkey was refused, or gave no answer: a cancel counts too. */
export function twoFaErrorIsPasskey(error: unknown): boolean {
  return error instanceof PasskeyError || isFieldError(error, 'passkey');
}

export function twoFaErrorIsTotp(error: unknown): boolean {
  return isFieldError(error, 'totp');
}

export function twoFaErrorIsEmail(error: unknown): boolean {
  return isFieldError(error, 'code');
}

/** No code was sent because what it would confirm can't be done, and not for too many codes. */
export function twoFaErrorIsPurpose(error: unknown): boolean {
  return apiErrorIsRefusal(error) && error.data.status !== HttpStatus.TooManyRequests;
}

/** The operation hasn't left, so the proof is still good. Those of another account are gone with it. */
export function twoFaErrorIsUnsent(error: unknown): boolean {
  if (!(error instanceof HttpError) || error.data.tag !== 'unsent') return false;
  return error.data.why !== 'otherAccount' && error.data.why !== 'signedOut';
}
