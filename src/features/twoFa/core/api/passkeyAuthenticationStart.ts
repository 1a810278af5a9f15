import type { HttpRequest } from '#/shared/api/core/http/httpRequest';

/** Asks for a challenge, which a passkey can answer once. */
export function passkeyAuthenticationStart(): HttpRequest {
  return { method: 'POST', url: { path: '/v2/settings/passkeys/authentication/start' }, body: {} };
}
