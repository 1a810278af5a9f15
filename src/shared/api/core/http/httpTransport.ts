import { networkIsReachable } from '#/platform/network';
import { networkFetch } from '#/platform/networkFetch';
import { HttpError } from '../error/HttpError';
import { apiAppHeaders } from './apiAppHeaders';
import { apiLogoutIsSettled } from './apiLogoutOwed';
import type { ApiRuntime } from './apiRuntime';
import type { ApiScope } from './apiScope';
import { HttpStatus } from './HttpStatus';
import { httpAddress } from './httpAddress';
import { httpAnswerError, httpAnswerParse } from './httpAnswer';
import { type HttpCondition, httpConditionApply, httpConditionFromResponse } from './httpCondition';
import type { HttpRequest } from './httpRequest';

type Options = { condition?: HttpCondition; scope: ApiScope };

function headersMake({ body, headers }: HttpRequest, condition?: HttpCondition): Headers {
  const result = new Headers({ Accept: 'application/json', ...apiAppHeaders() });
  // A form's type names the boundary of its parts, which only the platform knows.
  if (body && !(body instanceof FormData)) result.set('Content-Type', 'application/json');
  for (const [name, value] of Object.entries(headers ?? {})) result.set(name, value);
  httpConditionApply(condition, result);
  return result;
}

async function send(request: HttpRequest, { condition, scope }: Options): Promise<Response> {
  // Sent in vain, it would leave the user in doubt whether money has moved.
  if (request.method !== 'GET' && !networkIsReachable()) throw new HttpError({ tag: 'offline' });
  return networkFetch(httpAddress(request.url), {
    method: request.method,
    headers: headersMake(request, condition),
    body:
      request.body instanceof FormData
        ? request.body
        : request.body && JSON.stringify(request.body),
    signal: scope.signal,
    // The session is a cookie.
    credentials: (await apiLogoutIsSettled()) ? 'include' : 'omit',
    // Balances and prices must never come from the platform's own cache.
    cache: 'no-store',
  });
}

/** Everything that keeps an answer from arriving, the loss of the connection midway included. */
async function transportGuard<T>(work: () => Promise<T>): Promise<T> {
  try {
    return await work();
  } catch (error) {
    throw error instanceof HttpError ? error : new HttpError({ tag: 'fetch', error });
  }
}

/** Carries requests to the exchange's services. Nothing is ever sent twice. */
export const httpTransport: Pick<ApiRuntime, 'onHttpRequest' | 'onHttpConditionalRequest'> = {
  onHttpRequest: (request, options) =>
    transportGuard(async () => {
      const response = await send(request, options);
      if (!response.ok) throw await httpAnswerError(response);
      return httpAnswerParse(response);
    }),

  onHttpConditionalRequest: (request, options) =>
    transportGuard(async () => {
      const response = await send(request, options);
      if (response.status === HttpStatus.NotModified) return undefined;
      if (!response.ok) throw await httpAnswerError(response);
      return {
        data: await httpAnswerParse(response),
        condition: httpConditionFromResponse(response),
      };
    }),
};
