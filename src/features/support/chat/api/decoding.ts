/*
 * Reads parsed JSON into protobuf messages and turns refusals into ChatErrors. `readRecord` throws
 * on a misfit, while `decodeOrWarn` logs it and returns null, leaving the outcome to its caller.
 * Errors come in two kinds: one for a whole failed answer, judged by its HTTP status, and one for
 * a single item in a successful answer, judged by its code.
 */
import { type DescMessage, fromJson, type JsonValue, type MessageShape } from '@bufbuild/protobuf';
import {
  ChatError,
  type ChatErrorCode,
  type ChatErrorContext,
  describe,
  isChatErrorCode,
  isRecord,
} from '../base/ChatError';
import type { WarnOnce } from '../base/logging';
import { type ErrorBody, ErrorBodySchema } from '../wire/chat_pb';

/** What an answer says about itself; it goes into every error made from that answer. */
export type ReplyContext = { requestId?: string };

const STATUS_CODES: Record<number, ChatErrorCode> = {
  401: 'UNAUTHENTICATED',
  403: 'FORBIDDEN',
  404: 'NOT_FOUND',
  409: 'CONFLICT',
  413: 'PAYLOAD_TOO_LARGE',
  415: 'UNSUPPORTED_MEDIA_TYPE',
  419: 'CSRF_TOKEN_REQUIRED',
  429: 'RATE_LIMITED',
  501: 'UNIMPLEMENTED',
  503: 'UNAVAILABLE',
};

/**
 * An item has no HTTP status of its own, so its code has to tell whether another try makes sense.
 */
const RETRYABLE_ITEM_CODES = new Set<ChatErrorCode>(['INTERNAL', 'RATE_LIMITED', 'UNAVAILABLE']);

/**
 * Makes a null member read as an absent one, at any depth. Null elements of a list stay, so that
 * positions don't shift: `{ a: null, b: [null] }` becomes `{ b: [null] }`.
 */
function withoutNullFields(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNullFields);
  if (!isRecord(value)) return value;
  const members = Object.entries(value).filter(([, member]) => member !== null);
  return Object.fromEntries(members.map(([name, member]) => [name, withoutNullFields(member)]));
}

/** Members that the schema lacks are ignored, so that the service can grow. Throws on a misfit. */
export function readRecord<Schema extends DescMessage>(schema: Schema, value: unknown) {
  return fromJson(schema, withoutNullFields(value) as JsonValue, { ignoreUnknownFields: true });
}

export function decodeOrWarn<Schema extends DescMessage>(
  schema: Schema,
  value: unknown,
  label: string,
  warner: WarnOnce,
): MessageShape<Schema> | null {
  try {
    return readRecord(schema, value);
  } catch (error) {
    warner.warn({ label, error: describe(error) });
    return null;
  }
}

function codeForStatus(status: number): ChatErrorCode {
  // Statuses outside the table fall into two groups: 502 gives INTERNAL, 422 gives
  // VALIDATION_FAILED.
  return STATUS_CODES[status] ?? (status >= 500 ? 'INTERNAL' : 'VALIDATION_FAILED');
}

/** Whether to try again follows the status alone, whatever code the body names. */
export function errorFromBody(
  parsed: unknown,
  status: number,
  warner: WarnOnce,
  extra: ChatErrorContext,
): ChatError {
  // A body that wasn't JSON arrives as null and is read as an empty object, so a proxy's HTML page
  // still gives an error made from the status.
  const body = decodeOrWarn(ErrorBodySchema, parsed ?? {}, 'error body', warner);
  return new ChatError(
    isChatErrorCode(body?.code) ? body.code : codeForStatus(status),
    body?.message || `HTTP ${status}`,
    { status, details: body?.details ?? {}, ...extra },
    status === 429 || (status >= 500 && status !== 501),
  );
}

/** The error of one item inside a successful answer. */
export function chatErrorOfWire(error: ErrorBody, reply: ChatErrorContext): ChatError {
  // An unknown code becomes INTERNAL, which also makes the error retryable.
  const code = isChatErrorCode(error.code) ? error.code : 'INTERNAL';
  const context = { ...reply, details: error.details };
  return new ChatError(code, error.message || code, context, RETRYABLE_ITEM_CODES.has(code));
}

export function required<Member>(
  member: Member | null | undefined,
  message: string,
  context?: ChatErrorContext,
): Member {
  // Only null and undefined count as missing; 0, false and an empty string pass.
  if (member == null) throw new ChatError('DECODE_FAILED', message, context);
  return member;
}
