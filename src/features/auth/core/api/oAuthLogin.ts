import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import type { ProviderLoginBody } from './authContract';

/** Signs in with a provider's token. */
export function oAuthLogin(body: ProviderLoginBody): HttpRequest {
  return { method: 'POST', acts: false, url: { path: '/v2/connection/auth/login' }, body };
}
