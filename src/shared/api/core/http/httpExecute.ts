import { startReadsDrop } from '#/platform/startRead';
import { actionSend } from '#/shared/action/actionStep';
import { HttpError } from '../error/HttpError';
import { apiRuntime, type HttpConditionalResult } from './apiRuntime';
import { type ApiScope, apiScopeWithTimeout } from './apiScope';
import type { HttpCondition } from './httpCondition';
import { type HttpRequest, httpRequestReads } from './httpRequest';

/** Has a failure tell whether it leaves a doubt, and an action know what it has sent. */
async function doubtNote<T>(request: HttpRequest, scope: ApiScope, answer: Promise<T>): Promise<T> {
  const acts = request.acts !== false && !httpRequestReads(request, scope);
  if (acts) startReadsDrop();
  try {
    return await (acts ? actionSend(answer) : answer);
  } catch (error) {
    if (error instanceof HttpError) error.isHarmless = !acts;
    throw error;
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
