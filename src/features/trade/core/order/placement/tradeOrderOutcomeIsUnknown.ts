import { isApiError } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';

/**
 * Whether an order may have been placed although its request failed: there was no answer, none that
 * can be read, or the exchange itself lost its way.
 */
export function tradeOrderOutcomeIsUnknown(error: unknown): boolean {
  if (isApiError(error)) return error.data.status >= 500;
  return error instanceof HttpError && error.tag !== 'cloudflare';
}
