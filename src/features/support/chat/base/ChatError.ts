/**
 * Defines the one error type of the chat, with the means to recognise, wrap and log it. This list
 * feeds both the `ChatErrorCode` type and the runtime check, so a new code is added only here.
 * Unknown failures enter through `toChatError`, which keeps them as the cause, and leave for the
 * log through `describe`.
 */
const CODES = [
  'VALIDATION_FAILED',
  'UNAUTHENTICATED',
  'FORBIDDEN',
  'NOT_FOUND',
  'CONFLICT',
  'PAYLOAD_TOO_LARGE',
  'UNSUPPORTED_MEDIA_TYPE',
  'CSRF_TOKEN_REQUIRED',
  'RATE_LIMITED',
  'UNIMPLEMENTED',
  'UNAVAILABLE',
  'INTERNAL',
  'NETWORK',
  'TIMEOUT',
  'NOT_CONNECTED',
  'DECODE_FAILED',
  'AUTH_FAILED',
  'TRANSPORT',
  'QUEUE_FULL',
  'FILE_UNAVAILABLE',
] as const;

export type ChatErrorCode = (typeof CODES)[number];

export type ChatErrorContext = {
  cause?: unknown;
  status?: number;
  details?: Record<string, string>;
  /** The "retry-after" header, as it came. */
  retryAfter?: string;
  [key: string]: unknown;
};

/**
 * `Symbol.for` gives the same symbol to every copy of this module, so errors are recognised where
 * `instanceof` would fail.
 */
const MARKER = Symbol.for('chat.error');
const DESCRIBE_DEPTH = 3;

/** Every failure of the chat. Whether to try again is told by `retryable`, never by the code. */
export class ChatError extends Error {
  override readonly name = 'ChatError';

  constructor(
    readonly code: ChatErrorCode,
    message: string,
    readonly context: ChatErrorContext = {},
    readonly retryable = false,
  ) {
    // The test is for the key, so an error without a cause gets no `cause` property at all.
    super(message, 'cause' in context ? { cause: context.cause } : undefined);
    // Defined this way the marker is not enumerable and can't be reassigned.
    Object.defineProperty(this, MARKER, { value: true });
  }
}

export function isRecord(value: unknown): value is Record<PropertyKey, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function isChatError(value: unknown): value is ChatError {
  return isRecord(value) && value[MARKER] === true && typeof value.code === 'string';
}

export function isChatErrorCode(code: unknown): code is ChatErrorCode {
  return CODES.includes(code as ChatErrorCode);
}

export function toChatError(value: unknown, fallback: ChatErrorCode = 'INTERNAL'): ChatError {
  // An error that is already a ChatError keeps its own code; the fallback doesn't apply.
  if (isChatError(value)) return value;
  const message = value instanceof Error ? value.message : String(value);
  return new ChatError(fallback, message, { cause: value });
}

export function isRetryable(value: unknown): value is ChatError {
  return isChatError(value) && value.retryable;
}

/** A failure as a record for the log. */
export function describe(value: unknown, depth = DESCRIBE_DEPTH): Record<string, unknown> {
  try {
    if (!isRecord(value)) return { message: String(value) };
    const context = isRecord(value.context) ? value.context : {};
    const cause = context.cause ?? value.cause;
    const members = Object.entries({
      name: value.name,
      code: value.code,
      status: context.status ?? value.status,
      retryAfter: context.retryAfter ?? value.retryAfter,
      requestId: context.requestId ?? value.requestId,
      cause: cause === undefined || depth === 0 ? undefined : describe(cause, depth - 1),
      stack: value.stack,
      message:
        typeof value.message === 'string' ? value.message : Object.prototype.toString.call(value),
    });
    return Object.fromEntries(members.filter(([, member]) => member !== undefined));
  } catch {
    // Reading members can itself throw, for instance in a getter, and logging must not raise a
    // second failure.
    return { message: 'a failure that could not be described' };
  }
}
