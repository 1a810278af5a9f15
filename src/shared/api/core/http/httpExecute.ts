import { startReadsDrop } from '#/platform/startRead';
import { actionSend, signInSend } from '#/shared/action/actionStep';
import { httpPageOf, httpPayloadOf } from '../answers/payload';
import { HttpError } from '../error/HttpError';
import { apiRuntime, type HttpConditionalResult } from './apiRuntime';
import { type ApiReadScope, type ApiScope, apiScopeWithTimeout } from './apiScope';
import type { HttpCondition } from './httpCondition';
import { httpRefusalThrow } from './httpRefusal';
import { type HttpReading, type HttpRequest, httpRequestReads } from './httpRequest';
import { httpUnknownRefuse } from './httpUnknown';

/** Has a failure tell whether it leaves a doubt, and an action know what it has sent. */
async function doubtNote<T>(request: HttpRequest, scope: ApiScope, answer: Promise<T>): Promise<T> {
  const acts = request.acts !== false && !httpRequestReads(request, scope);
  if (acts) startReadsDrop();
  try {
    if (acts) return await actionSend(answer);
    return await (request.session === 'opens' ? signInSend(answer) : answer);
  } catch (error) {
    if (error instanceof HttpError) error.isHarmless = !acts;
    throw error;
  }
}

export type HttpOptions = {
  scope?: ApiScope;
  /** The payload is a `Page`: rows, and their place in a longer list. */
  isPage?: true;
  /** Null is an answer, and not a failure to give one. */
  orNull?: true;
};

/**
 * An action's answer tells that it was done, no more: each of its fields may be missing. What is a list
 * may be none.
 */
export type ActionAnswer<Data> = Data extends readonly unknown[]
  ? unknown
  : Data extends object
    ? Partial<Data>
    : Data;

/**
 * What an answer tells. To a read that is something: who takes nothing for news waits for more for ever.
 * An action that has gone through needn't tell more than that; what it leaves out is unknown.
 */
function payloadTake(answer: unknown, request: HttpRequest, options: HttpOptions, reads: boolean) {
  httpRefusalThrow(answer, request, reads);
  const payload = options.isPage
    ? httpPageOf(answer, request.url.searchParams)
    : httpPayloadOf(answer);
  if ((payload ?? null) !== null) return payload;
  if (options.orNull) return null;
  if (reads) throw new HttpError({ tag: 'parse', status: 200 });
  return {};
}

/**
 * Sends a request to one of the exchange's services. Resolves with what the answer tells, in whichever
 * wrapping it came; rejects with an `HttpError`. Without a scope the request is aborted after a minute.
 */
export function httpExecute<T = unknown>(request: HttpReading, options?: HttpOptions): Promise<T>;
export function httpExecute<T = unknown>(
  request: HttpRequest,
  options: HttpOptions & { scope: ApiReadScope },
): Promise<T>;
export function httpExecute<T = unknown>(
  request: HttpRequest,
  options?: HttpOptions,
): Promise<ActionAnswer<T>>;
export async function httpExecute(
  request: HttpRequest,
  options: HttpOptions = {},
): Promise<unknown> {
  httpUnknownRefuse(request);
  const send = (scope: ApiScope) => {
    const reads = httpRequestReads(request, scope);
    const answer = apiRuntime().onHttpRequest(request, { scope });
    const payload = answer.then((body) => payloadTake(body, request, options, reads));
    return doubtNote(request, scope, payload);
  };
  if (options.scope) return send(options.scope);

  const [scope, { done }] = apiScopeWithTimeout();
  try {
    return await send(scope);
  } finally {
    done();
  }
}

/** A GET that resolves with nothing when the service's answer hasn't changed since `condition`. */
export async function httpExecuteConditional<T = unknown>(
  request: HttpRequest,
  options: { condition?: HttpCondition; scope: ApiScope },
): Promise<HttpConditionalResult<T> | undefined> {
  const answer = apiRuntime().onHttpConditionalRequest(request, options);
  const payload = answer.then(
    (changed) => changed && { ...changed, data: payloadTake(changed.data, request, {}, true) },
  );
  return (await doubtNote(request, options.scope, payload)) as HttpConditionalResult<T> | undefined;
}
