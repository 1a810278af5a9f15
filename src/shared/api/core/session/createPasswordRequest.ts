import type { HttpRequest } from '../http/httpRequest';

/** The body comes sealed from the caller. */
export function createPasswordRequest(body: object): HttpRequest {
  return { method: 'POST', url: { path: '/api/v1/encryption/create-password' }, body };
}
