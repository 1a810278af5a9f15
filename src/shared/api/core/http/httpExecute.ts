import { startReadsDrop } from '#/platform/startRead';
import { apiOutcomeIsUnknown } from '../error/apiError';
import { HttpError } from '../error/HttpError';
import { apiRuntime, type HttpConditionalResult } from './apiRuntime';
import { type ApiScope, apiScopeWithTimeout } from './apiScope';
import type { HttpCondition } from './httpCondition';
import { type HttpRequest, httpRequestReads } from './httpRequest';

let actsCount = 0;
let actsPending = 0;

/** How many requests the exchange has, or may have, acted on so far. */
export function httpActsCount(): number {
  return actsCount;
}

/** How many of them are under way. */
export function httpActsPending(): number {
  return actsPending;
}

/** Has a failure tell whether it leaves a doubt. */
async function doubtNote<T>(request: HttpRequest, scope: ApiScope, answer: Promise<T>): Promise<T> {
  const acts = request.acts !== false && !httpRequestReads(request, scope);
  if (acts) {
    actsPending += 1;
    startReadsDrop();
  }
  try {
    const result = await answer;
    if (acts) actsCount += 1;
    return result;
  } catch (error) {
    if (error instanceof HttpError) error.isHarmless = !acts;
    if (apiOutcomeIsUnknown(error)) actsCount += 1;
    throw error;
  } finally {
    if (acts) actsPending -= 1;
  }
}

/**
 * Sends a request to one of the exchange's services. Resolves with the parsed body, rejects with
 * an `HttpError`. Without a scope the request is aborted after a minute.
 */
export async function httpExecute<T = unknown>(
  request: HttpRequest,
  options: { scope?: ApiScope } = {},
): Promise<T> {
  const send = (scope: ApiScope) =>
    doubtNote(request, scope, apiRuntime().onHttpRequest(request, { scope })) as Promise<T>;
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
  return (await doubtNote(request, options.scope, answer)) as HttpConditionalResult<T> | undefined;
}
