import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import type { ProviderConsentBody } from './authContract';

/** Creates the account of a provider's user, with what they agreed to. */
export function oAuthConsent(body: ProviderConsentBody): HttpRequest {
  return {
    method: 'POST',
    acts: false,
    session: 'opens',
    url: { path: '/v2/connection/auth/consent' },
    body,
  };
}
