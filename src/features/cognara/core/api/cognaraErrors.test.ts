/*
 * Checks which failures let a message be sent again: one that never left the phone, a failed fetch
 * and a 502 do, while a 422 and maintenance don't, whichever way the maintenance code is spelled.
 */
import { HttpError, type HttpErrorData } from '#/shared/api/core/error/HttpError';
import { CognaraErrorCode } from './cognaraEnums';
import { cognaraSendIsRetryable } from './cognaraErrors';

test.each<[HttpErrorData, boolean]>([
  [{ tag: 'unsent', why: 'offline' }, true],
  [{ tag: 'fetch', error: new TypeError() }, true],
  [{ tag: 'api', status: 502 }, true],
  [{ tag: 'api', status: 503, code: CognaraErrorCode.Maintenance }, false],
  [{ tag: 'api', status: 503, code: 'MAINTENANCE' }, false],
  [{ tag: 'api', status: 422 }, false],
])('after %j, that a message can be sent again is %s', (data, isRetryable) => {
  expect(cognaraSendIsRetryable(new HttpError(data))).toBe(isRetryable);
});
