/*
 * Checks, row by row, which failures of key creation make the app load the partner's request
 * again, by error tag, status and code.
 */
import { HttpError, type HttpErrorData } from '#/shared/api/core/error/HttpError';
import {
  OAuthApiKeyPartnerError as Code,
  oauthApiKeyCreateErrorShouldReload,
} from './oauthApiKeyPartnerError';

// A partner code outweighs the status: 403 alone reloads, 403 with `PermissionOutsideRequestedSet`
// doesn't.
test.each<[HttpErrorData, boolean]>([
  [{ tag: 'api', status: 403 }, true],
  [{ tag: 'parse', status: 404 }, true],
  [{ tag: 'parse', status: 403 }, false],
  [{ tag: 'api', status: 500 }, false],
  [{ tag: 'api', status: 403, code: Code.PermissionOutsideRequestedSet }, false],
  [{ tag: 'api', status: 422, code: 'partner_key_something_new' }, true],
])('after %j the request is loaded again: %s', (data, isReloaded) => {
  expect(oauthApiKeyCreateErrorShouldReload(new HttpError(data))).toBe(isReloaded);
});
