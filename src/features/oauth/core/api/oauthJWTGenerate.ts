import type { HttpReading } from '#/shared/api/core/http/httpRequest';

/** Asks for the pass that names the user when they decide about an application. */
export function oauthJWTGenerate(): HttpReading {
  return { method: 'GET', url: { origin: 'auth', path: '/auth/cookie/jwt' } };
}
