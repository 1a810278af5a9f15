import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import type { RegisterBody } from './authContract';

/**
 * Creates an account, which the code or link of an e-mail then confirms. A second attempt only sends
 * another one.
 */
export function register(body: RegisterBody): HttpRequest {
  return { method: 'POST', acts: false, url: { path: '/api/v1/encryption/register' }, body };
}
