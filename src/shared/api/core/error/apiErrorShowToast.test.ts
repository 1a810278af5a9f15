/*
 * Checks which text a failed request puts in a toast, and whether the user then counts as
 * informed. Toasts and translations are mocked, so the texts show the key and the values passed to
 * `t`.
 */
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { apiErrorShowToast } from './apiErrorShowToast';
import { HttpError, type HttpErrorData } from './HttpError';

jest.mock('#/shared/designSystem/components/toast/toastShow');
jest.mock('#/shared/localization/t', () => ({
  t: (key: string, values: object) => `${key} ${JSON.stringify(values)}`,
}));

// In the 'offline' row the text ends in "undefined" because `t` gets no values there.
test.each<[HttpErrorData, string | undefined, boolean]>([
  [
    { tag: 'api', status: 400, message: 'General', errors: { a: ['First'], b: ['Second'] } },
    'First',
    true,
  ],
  [{ tag: 'api', status: 400, message: 'General', errors: { a: [] } }, 'General', true],
  [{ tag: 'api', status: 400 }, undefined, false],
  [{ tag: 'cloudflare', cfRay: 'ray' }, 'api.httpError.blockedByCf {"cfRay":"ray"}', false],
  [{ tag: 'unsent', why: 'offline' }, 'api.httpError.offline undefined', true],
  [{ tag: 'parse', status: 502 }, undefined, false],
])('%j shows %s', (data, text, isOwn) => {
  // The mock is shared by all rows; without this, `calls[0]` would be the toast of an earlier row.
  jest.mocked(toastErrorShow).mockClear();
  expect(apiErrorShowToast(new HttpError(data))).toBe(isOwn);
  // With no toast there is no first call, so undefined in the table means that nothing was shown.
  expect(jest.mocked(toastErrorShow).mock.calls[0]?.[0]).toBe(text);
});
