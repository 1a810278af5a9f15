import { apiRuntime, type HttpConditionalResult } from './apiRuntime';
import { type ApiScope, apiScopeWithTimeout } from './apiScope';
import type { HttpCondition } from './httpCondition';
import type { HttpRequest } from './httpRequest';

/**
 * Sends a request to one of the exchange's services. Resolves with the parsed body, rejects with
 * an `HttpError`. Without a scope the request is aborted after a minute.
 */
export async function httpExecute<T = unknown>(
  request: HttpRequest,
  options: { scope?: ApiScope } = {},
): Promise<T> {
  const runtime = apiRuntime();
  if (options.scope) return (await runtime.onHttpRequest(request, { scope: options.scope })) as T;

  const [scope, { done }] = apiScopeWithTimeout();
  try {
    return (await runtime.onHttpRequest(request, { scope })) as T;
  } finally {
    done();
  }
}

/** A GET that resolves with nothing when the service's answer hasn't changed since `condition`. */
export async function httpExecuteConditional<T = unknown>(
  request: HttpRequest,
  options: { condition?: HttpCondition; scope: ApiScope },
): Promise<HttpConditionalResult<T> | undefined> {
  const result = await apiRuntime().onHttpConditionalRequest(request, options);
  return result as HttpConditionalResult<T> | undefined;
}
