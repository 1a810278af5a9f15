/** The exchange answered with an error body. */
export type ApiErrorBody = {
  tag: 'api';
  status: number;
  code?: number | string;
  message?: string;
  /** Messages by request field or flag, in the order in which the service sent them. */
  errors?: Record<string, string[]>;
  notification?: { message?: string };
  /** The session has ended meanwhile, and the user was told so. */
  isSessionOver?: boolean;
};

/**
 * The exchange couldn't be reached, or didn't answer in time; the session is another account's by now,
 * or over; or it can't change before something else is answered.
 */
export type UnsentReason = 'late' | 'offline' | 'otherAccount' | 'signedOut' | 'unanswered';

export type HttpErrorData =
  | ApiErrorBody
  | { tag: 'cloudflare'; cfRay: string }
  | { tag: 'fetch'; error: unknown }
  | { tag: 'parse'; status: number }
  /** The exchange has taken it, but not decided yet. */
  | { tag: 'pending' }
  | { tag: 'unsent'; why: UnsentReason };

function messageMake(data: HttpErrorData): string {
  switch (data.tag) {
    case 'api':
      return `[ERR_API] ${JSON.stringify(data)}`;
    case 'cloudflare':
      return `[CF_BLOCK] ${data.cfRay}`;
    case 'fetch':
      return data.error instanceof Error ? `[ERR_FETCH] ${data.error.message}` : '[ERR_FETCH]';
    case 'parse':
      return '[ERR_PARSE]';
    case 'pending':
      return '[ERR_PENDING]';
    case 'unsent':
      return `[ERR_UNSENT] ${data.why}`;
    default:
      throw new Error('Unreachable');
  }
}

/** The one error of requests. */
export class HttpError extends Error {
  readonly tag: HttpErrorData['tag'];
  readonly data: HttpErrorData;
  /** What was sent moves nothing: even if the exchange did it, nobody has to know. */
  isHarmless = false;

  constructor(data: HttpErrorData) {
    super(messageMake(data));
    this.tag = data.tag;
    this.data = data;
    if (data.tag === 'fetch' && data.error instanceof Error) this.stack = data.error.stack;
  }
}
