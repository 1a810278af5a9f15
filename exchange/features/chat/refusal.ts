import type { ChatErrorCode } from '#/features/support/chat/base/ChatError';
import { ExchangeError } from '../../engine/fail';

const STATUSES = {
  VALIDATION_FAILED: 400,
  UNAUTHENTICATED: 401,
  FORBIDDEN: 403,
  NOT_FOUND: 404,
  CONFLICT: 409,
  PAYLOAD_TOO_LARGE: 413,
  UNSUPPORTED_MEDIA_TYPE: 415,
} satisfies Partial<Record<ChatErrorCode, number>>;

/** Refuses the running request, in the chat service's own form. */
export function chatFail(
  code: keyof typeof STATUSES,
  message: string,
  details: Record<string, string> = {},
): never {
  const body = { code, message, details };
  throw new ExchangeError(STATUSES[code], body);
}

/** The text without white space around it; its length is in code points. */
export function textRead(name: string, raw: string, least: number, most: number): string {
  const text = raw.trim();
  const { length } = [...text];
  if (length >= least && length <= most) return text;
  return chatFail('VALIDATION_FAILED', `${name} has ${least} to ${most} characters`);
}
