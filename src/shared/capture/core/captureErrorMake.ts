/*
 * Reduces any caught value to a record of plain data and a message, with null for whatever is not
 * known. Only API errors fill `data`; other errors and thrown texts give a message alone, and
 * anything else, such as a thrown number, gives null for both.
 */
import { apiErrorGetMessage, isApiError } from '#/shared/api/core/error/apiError';
import type { ApiErrorBody } from '#/shared/api/core/error/HttpError';

/** What the exchange itself has sent. */
type Sent = Omit<ApiErrorBody, 'isSessionOver'>;

export type CaptureErrorRecord = {
  data: { [Field in keyof Sent]-?: NonNullable<Sent[Field]> | null } | null;
  message: string | null;
};

/** What an event's parameters tell about an error. */
export function captureErrorMake(error: unknown): CaptureErrorRecord {
  if (isApiError(error)) {
    // The defaults turn fields left undefined into null, so the record has the same keys each
    // time.
    const { code = null, errors = null, message = null, notification, status, tag } = error.data;
    return {
      data: {
        code,
        errors,
        message,
        notification: notification ? { ...notification } : null,
        status,
        tag,
      },
      message: apiErrorGetMessage(error) ?? null,
    };
  }
  if (error instanceof Error) return { data: null, message: error.message };
  return { data: null, message: typeof error === 'string' ? error : null };
}
