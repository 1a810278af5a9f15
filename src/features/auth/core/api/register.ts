import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import type { RegisterBody } from './authContract';

/** Creates an account, which the code or link of an e-mail then confirms. */
export function register(body: RegisterBody): HttpRequest {
  return { method: 'POST', url: { path: '/api/v1/encryption/register' }, body };
}
