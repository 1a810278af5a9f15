/*
 * Only describes the sign-in request as an object; nothing is sent until a caller executes it.
 */
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import type { ProviderLoginBody } from './authContract';

/** Signs in with a provider's token. */
export function oAuthLogin(body: ProviderLoginBody): HttpRequest {
  return {
    method: 'POST',
    acts: false,
    session: 'opens',
    url: { path: '/v2/connection/auth/login' },
    body,
  };
}
