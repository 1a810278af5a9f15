/*
 * Sorts failures of the assistant's API into the few cases that screens act on: maintenance, an
 * unknown outcome, a retry, a final refusal. Maintenance is recognised first, since its 503 would
 * otherwise pass for a lost answer.
 */
import { snakeCase } from '#/shared/api/core/answers/names';
import { apiAnswerIsLost, apiOutcomeIsUnknown, isApiError } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { CognaraScreenError } from '../cognaraConstants';
import { CognaraErrorCode } from './cognaraEnums';

/** Refusals that another amount wouldn't lift. */
const FUNDS_FINAL_STATUSES = [403, 404, 409];

export function cognaraErrorIs(error: unknown, code: CognaraErrorCode, status: number): boolean {
  // Both code and status must match; a 503 with another code isn't maintenance.
  return isApiError(error) && snakeCase(error.data.code) === code && error.data.status === status;
}

export function cognaraErrorIsMaintenance(error: unknown): boolean {
  return cognaraErrorIs(error, CognaraErrorCode.Maintenance, 503);
}

/** Under maintenance the assistant does nothing, although it answers with a server's error. */
export function cognaraFundsOutcomeIsUnknown(error: unknown): boolean {
  return apiOutcomeIsUnknown(error) && !cognaraErrorIsMaintenance(error);
}

/** Then the thread keeps the message, with a button that sends it again. */
export function cognaraSendIsRetryable(error: unknown): boolean {
  const isUnsent = error instanceof HttpError && error.tag === 'unsent';
  return isUnsent || (apiAnswerIsLost(error) && !cognaraErrorIsMaintenance(error));
}

export function cognaraFundsErrorIsFinal(error: unknown): boolean {
  // An unknown outcome counts as final because the money may already have moved, and a second try
  // could move it twice.
  if (cognaraFundsOutcomeIsUnknown(error)) return true;
  return isApiError(error) && FUNDS_FINAL_STATUSES.includes(error.data.status);
}

export function cognaraScreenErrorOf(errors: readonly unknown[]): CognaraScreenError | undefined {
  // Maintenance wins over other failures wherever it stands in the list. Empty entries are
  // ignored, so queries without an error can be passed as they are.
  if (errors.some(cognaraErrorIsMaintenance)) return CognaraScreenError.Maintenance;
  return errors.some(Boolean) ? CognaraScreenError.LoadFailed : undefined;
}
