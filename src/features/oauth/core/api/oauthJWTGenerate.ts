import type { HttpRequest } from '#/shared/api/core/http/httpRequest';

/** Asks for the pass that names the user when they decide about an application. */
export function oauthJWTGenerate(): HttpRequest {
  return { method: 'GET', url: { origin: 'auth', path: '/auth/cookie/jwt' } };
}
