import { isApiError } from '#/shared/api/core/error/apiError';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { twoFaErrorIsTotp } from './twoFaErrors';

/** Leaves a wrong code, and a request without an answer, to the code modal; shows other refusals. */
export function handleTotpError(error: unknown): void {
  if (!isApiError(error) || twoFaErrorIsTotp(error)) throw error;
  apiErrorShowToast(error);
}
