import { networkIsReachable } from '#/platform/network';
import { networkFetch } from '#/platform/networkFetch';
import { pageOrigin } from '#/platform/pageOrigin';
import { randomId } from '#/platform/randomId';
import { actionOrigin } from '#/shared/action/actionStep';
import { envServer } from '#/shared/env/utils/envServer';
import { idsReturn } from '../answers/ids';
import { positionSideReturn } from '../answers/positionSides';
import { apiErrorIsGuest } from '../error/apiError';
import { HttpError } from '../error/HttpError';
import { isNetworkError } from '../error/isNetworkError';
import { apiSessionCheck } from '../session/apiSessionCheck';
import { API_SETTINGS_PATH } from '../session/apiSettingsTypes';
import { apiAppHeaders } from './apiAppHeaders';
import { apiLogoutIsSettled } from './apiLogoutOwed';
import type { ApiRuntime } from './apiRuntime';
import type { ApiScope } from './apiScope';
import { HttpStatus } from './HttpStatus';
import { httpAddress } from './httpAddress';
import { httpAnswerError, httpAnswerParse } from './httpAnswer';
import { type HttpCondition, httpConditionApply, httpConditionFromResponse } from './httpCondition';
import { type HttpRequest, httpRequestReads } from './httpRequest';

type Options = { condition?: HttpCondition; scope: ApiScope };

/** Whether a browser lets the key through to this address: another origin has to allow it. */
function takesKey(address: string): boolean {
  const services = [pageOrigin(), ...envServer().keyedServices];
  return services.some((service) => address.startsWith(`${service}/`));
}

function headersMake(
  { body, headers, key }: HttpRequest,
  hasKey: boolean,
  condition?: HttpCondition,
): Headers {
  const result = new Headers({ Accept: 'application/json', ...apiAppHeaders() });
  // A form's type names the boundary of its parts, which only the platform knows.
  if (body && !(body instanceof FormData)) result.set('Content-Type', 'application/json');
  // The browser sends a request again by itself when its connection ends before the answer.
  if (hasKey) result.set('Idempotency-Key', key ?? randomId());
  for (const [name, value] of Object.entries(headers ?? {})) result.set(name, value);
  httpConditionApply(condition, result);
  return result;
}

/** It follows the first screen, which only reads. */
export const apiSessionGuardLoad = () =>
  import('../session/apiSessionGuard').catch(() => {
    throw new HttpError({ tag: 'unsent', why: 'offline' });
  });

async function fetchAnswer(request: HttpRequest, { condition, scope }: Options): Promise<Response> {
  const { method, url } = request;
  const body = positionSideReturn(request.body);
  const address = httpAddress({ ...url, searchParams: positionSideReturn(url.searchParams) });
  const isRead = httpRequestReads(request, scope);
  // Only now it is known what sends it. A sign-out waits for nothing.
  const origin = isRead || request.session === 'ends' ? undefined : actionOrigin();
  // The session is a cookie.
  const credentials = (await apiLogoutIsSettled()) ? 'include' : 'omit';
  const init: RequestInit = {
    method,
    headers: headersMake(request, !isRead && takesKey(address), condition),
    body: body instanceof FormData ? body : body && idsReturn(JSON.stringify(body), url.path),
    signal: scope.signal,
    credentials,
    // Balances and prices must never come from the platform's own cache.
    cache: 'no-store',
  };
  const leave = () => {
    const couldLeave = networkIsReachable();
    // Nothing can be sent while the session may change.
    const isGivenUp = isRead || request.session === 'opens';
    return networkFetch(address, init, isGivenUp).catch((error: unknown) => {
      // The user needn't wonder whether money has moved.
      const wasSent = couldLeave || networkIsReachable() || !isNetworkError(error);
      throw wasSent || method === 'GET' ? error : new HttpError({ tag: 'unsent', why: 'offline' });
    });
  };
  return origin ? (await apiSessionGuardLoad()).apiSessionGuard(request, origin, leave) : leave();
}

/** Resolves with a successful answer, or with that nothing was modified. */
async function send(request: HttpRequest, options: Options): Promise<Response> {
  const response = await fetchAnswer(request, options);
  if (response.ok || (options.condition && response.status === HttpStatus.NotModified)) {
    return response;
  }
  const error = await httpAnswerError(response);
  // The check itself reads the settings.
  if (apiErrorIsGuest(error) && request.url.path !== API_SETTINGS_PATH) {
    // To whoever signs in, the session that was before is no reason.
    const isSessionOver = (await apiSessionCheck()) && request.session !== 'opens';
    throw new HttpError({ ...error.data, isSessionOver });
  }
  throw error;
}

/** Everything that keeps an answer from arriving, the loss of the connection midway included. */
async function transportGuard<T>(work: () => Promise<T>): Promise<T> {
  try {
    return await work();
  } catch (error) {
    throw error instanceof HttpError ? error : new HttpError({ tag: 'fetch', error });
  }
}

/**
 * Carries requests to the exchange's services. The app sends nothing twice; when the browser does, the
 * exchange knows the request by its key.
 */
export const httpTransport: Pick<ApiRuntime, 'onHttpRequest' | 'onHttpConditionalRequest'> = {
  onHttpRequest: (request, options) =>
    transportGuard(async () => httpAnswerParse(await send(request, options), request)),

  onHttpConditionalRequest: (request, options) =>
    transportGuard(async () => {
      const response = await send(request, options);
      if (response.status === HttpStatus.NotModified) return undefined;
      return {
        data: await httpAnswerParse(response, request),
        condition: httpConditionFromResponse(response),
      };
    }),
};
