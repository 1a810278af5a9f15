// Not used yet: for requests that send their code without the shared second-factor step.
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { twoFaErrorIsTotp } from './twoFaErrors';

/** Leaves a wrong code, and an unknown outcome, to the code modal; shows other refusals. */
export function handleTotpError(error: unknown): void {
  if (!apiErrorIsRefusal(error) || twoFaErrorIsTotp(error)) throw error;
  apiErrorShowToast(error);
}
