/*
 * Turns one request to the chat service into a decoded result or a ChatError. `call` obtains the
 * credential, sends, parses the body, then gives a 2xx answer to the caller's decoder and makes an
 * error of any other. A bearer token goes with reads and writes alike, while a cookie client adds
 * a CSRF token to its writes alone and repeats a write once after a 419. Other retries are left to
 * the caller, who is told by the error's retryable flag. Once the context's signal has fired,
 * waiting work ends as NOT_CONNECTED.
 */
import type { DescMessage, MessageShape } from '@bufbuild/protobuf';
import { ChatError, type ChatErrorCode, isChatError } from '../base/ChatError';
import type { ChatLogger, WarnOnce } from '../base/logging';
import { parseJson } from '../base/storage';
import type { ChatClock } from '../base/timing';
import type { SurfaceContract } from './contracts';
import { decodeOrWarn, errorFromBody, type ReplyContext } from './decoding';
import type { HttpClient, HttpReply } from './httpClient';

export const CSRF_HEADER = 'x-csrf-token';
const CSRF_RETRY_STATUS = 419;
const CSRF_MINT_TIMEOUT_MS = 10_000;

/** Longer addresses meet the limits of proxies; such a read goes as a POST. */
const MAX_GET_PATH_LENGTH = 1500;

type CookieAuth = { kind: 'cookie'; getCsrfToken(options: { fresh: boolean }): Promise<string> };

type ChatAuth = { kind: 'bearer'; getToken(): Promise<string> } | CookieAuth;

export type ChatApiContext = {
  baseUrl: string;
  apiPath: string;
  http: HttpClient;
  auth: ChatAuth;
  /** Fires when the client is destroyed. */
  signal: AbortSignal;
  clock: ChatClock;
  logger: ChatLogger;
  contract: SurfaceContract;
  undecodable: WarnOnce;
};

type ChatRequest = {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  path: string;
  body?: unknown;
};

type Headers = Record<string, string>;

/**
 * `parsed` is an empty object for an empty body and null for a body that wasn't JSON.
 */
type Decode<Result> = (parsed: unknown, reply: ReplyContext) => Result;

function cancelled(cause: unknown): ChatError {
  return new ChatError('NOT_CONNECTED', 'the request was cancelled', { cause });
}

function throwIfCancelled({ signal }: ChatApiContext, cause: unknown = signal.reason): void {
  if (signal.aborted) throw cancelled(cause);
}

/** A refusal is a chat error of the getter's own; any other failure may pass. */
async function credentialOf(api: ChatApiContext, code: ChatErrorCode, get: () => Promise<string>) {
  let token: string;
  try {
    token = await get();
  } catch (cause) {
    // This check comes first, or a getter that failed because the client was destroyed would be
    // reported as a retryable token failure.
    throwIfCancelled(api, cause);
    if (isChatError(cause)) throw cause;
    throw new ChatError(code, 'the token was not obtained', { cause }, true);
  }
  // The client may have been destroyed while the token was on its way; nothing may be sent then.
  throwIfCancelled(api);
  if (!token) throw new ChatError(code, 'the token is empty', {}, true);
  return token;
}

/**
 * Lets the getter race against a timer and the client's destruction. The getter itself isn't
 * stopped: if it settles later, its result is ignored.
 */
async function mintWithinTimeout(api: ChatApiContext, mint: () => Promise<string>) {
  // A signal that has already fired doesn't call new listeners, so the `abort` listener below
  // would miss it.
  throwIfCancelled(api);
  const { clock, signal } = api;
  // The promise's executor runs at once, so the real `release` is in place before the race starts.
  let release = () => {};
  const interruption = new Promise<never>((_, reject) => {
    const message = `getCsrfToken() did not settle within ${CSRF_MINT_TIMEOUT_MS} ms`;
    // Being a ChatError, this passes through `credentialOf` unchanged and stays retryable.
    const timeOut = () => reject(new ChatError('NETWORK', message, {}, true));
    const cancel = () => reject(cancelled(signal.reason));
    const timer = clock.setTimeout(timeOut, CSRF_MINT_TIMEOUT_MS);
    signal.addEventListener('abort', cancel);
    release = () => {
      clock.clearTimeout(timer);
      signal.removeEventListener('abort', cancel);
    };
  });
  try {
    // `mint()` is called inside the `try`, so the timer and the listener are removed even if it
    // throws at once.
    return await Promise.race([mint(), interruption]);
  } finally {
    release();
  }
}

export function withoutTrailingSlashes(baseUrl: string): string {
  return baseUrl.replace(/\/+$/, '');
}

async function send(api: ChatApiContext, request: ChatRequest, headers: Headers) {
  const { method, path, body } = request;
  try {
    return await api.http.request({
      method,
      url: withoutTrailingSlashes(api.baseUrl) + api.apiPath + path,
      headers,
      ...(body !== undefined && { body: JSON.stringify(body) }),
      signal: api.signal,
    });
  } catch (cause) {
    // The order matters: an abort also makes the request fail, and would otherwise look like a
    // retryable network error.
    throwIfCancelled(api, cause);
    // A TIMEOUT keeps its own code and retry flag; any other failure becomes NETWORK.
    if (isChatError(cause) && cause.code === 'TIMEOUT') throw cause;
    throw new ChatError('NETWORK', 'request failed', { cause }, true);
  }
}

async function sendWithCsrf(
  api: ChatApiContext,
  request: ChatRequest,
  headers: Headers,
  auth: CookieAuth,
): Promise<HttpReply> {
  // Each attempt asks for its own token and copies the headers, so the second one doesn't carry
  // the refused token.
  const attempt = async (fresh: boolean) => {
    const mint = () => mintWithinTimeout(api, () => auth.getCsrfToken({ fresh }));
    const token = await credentialOf(api, 'NETWORK', mint);
    return send(api, request, { ...headers, [CSRF_HEADER]: token });
  };
  const reply = await attempt(false);
  // The second reply is returned whatever its status; another 419 becomes CSRF_TOKEN_REQUIRED in
  // `call`.
  return reply.status === CSRF_RETRY_STATUS ? attempt(true) : reply;
}

export async function call<Result>(
  api: ChatApiContext,
  request: ChatRequest,
  decode: Decode<Result>,
): Promise<Result> {
  throwIfCancelled(api);
  const { auth } = api;
  const headers: Headers = { accept: 'application/json' };
  if (auth.kind === 'bearer') {
    const token = await credentialOf(api, 'AUTH_FAILED', () => auth.getToken());
    headers.authorization = `Bearer ${token}`;
  }
  if (request.body !== undefined) headers['content-type'] = 'application/json';
  // Cookie reads skip the CSRF step, so they neither wait for a token nor fail for lack of one.
  const reply = await (auth.kind === 'bearer' || request.method === 'GET'
    ? send(api, request, headers)
    : sendWithCsrf(api, request, headers, auth));

  // An empty body counts as an empty object, so an answer without content can still be decoded;
  // `decodeAs` would refuse null.
  const parsed = reply.body === '' ? {} : parseJson(reply.body);
  // The names are looked up in lower case, so the HTTP client has to deliver them that way.
  const { 'retry-after': retryAfter, 'x-request-id': requestId } = reply.headers;
  const context: ReplyContext = requestId ? { requestId } : {};
  if (reply.status >= 200 && reply.status < 300) return decode(parsed, context);
  const extra = retryAfter === undefined ? context : { retryAfter, ...context };
  throw errorFromBody(parsed, reply.status, api.undecodable, extra);
}

/** A read that the service also takes as a POST, which it needs for a long path. */
export function callRead<Result>(
  api: ChatApiContext,
  path: string,
  decode: Decode<Result>,
): Promise<Result> {
  const method = path.length <= MAX_GET_PATH_LENGTH ? 'GET' : 'POST';
  return call(api, { method, path }, decode);
}

export function decodeAs<Schema extends DescMessage>(
  api: ChatApiContext,
  schema: Schema,
  label: string,
) {
  // Text that wasn't JSON may be gone on the next try, so that error is retryable. JSON that
  // misfits the schema is logged by `decodeOrWarn` and gives an error that isn't.
  return (parsed: unknown): MessageShape<Schema> => {
    // A captive portal or a proxy answered in the service's place.
    if (parsed === null) throw new ChatError('DECODE_FAILED', `${label} was not JSON`, {}, true);
    const message = decodeOrWarn(schema, parsed, label, api.undecodable);
    if (!message) throw new ChatError('DECODE_FAILED', `could not decode ${label}`);
    return message;
  };
}

/** For calls whose answer says nothing. */
export function ignoreAnswer(): void {}

type QueryValue = string | number | bigint | null | undefined;

/** Leaves out what is absent or empty; a list repeats its name. */
export function withQuery(path: string, query: Record<string, QueryValue | QueryValue[]>): string {
  // Zero is kept, as only null, undefined and the empty string are dropped: `{ id: ['a', 'b'],
  // limit: 0, cursor: '' }` gives `?id=a&id=b&limit=0`. Values are encoded but names aren't, so
  // names must be plain.
  const members = Object.entries(query).flatMap(([name, values]) =>
    [values]
      .flat()
      .filter((value) => value != null && value !== '')
      .map((value) => `${name}=${encodeURIComponent(String(value))}`),
  );
  return members.length > 0 ? `${path}?${members.join('&')}` : path;
}
