/*
 * Checks the sign-in by a test's link, with the cookie store, the session exchange and the delay
 * mocked. One test follows the retries until a session arrives; the table below it covers the
 * links that end in an error.
 */
import { cookieStoreWrite } from '#/platform/cookieStore';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { e2eSessionApply } from './e2eSessionApply';

jest.mock('#/platform/cookieStore', () => ({ cookieStoreWrite: jest.fn() }));
jest.mock('#/shared/api/core/session/apiSessionChange', () => ({
  apiSessionInvalidate: jest.fn(async () => null),
}));
// Without this mock the case that is never accepted would wait 14 times 300 ms, or 4.2 seconds.
jest.mock('#/shared/other/core/sleep', () => ({ sleep: async () => {} }));

const link = (payload: unknown) => Buffer.from(JSON.stringify(payload)).toString('base64url');
const session: ApiSession = { externalId: 'ada', mainAccountExternalId: null, type: 'main' };

// Clears the recorded calls but keeps the implementations, so the exchange still answers null by
// default.
beforeEach(() => jest.clearAllMocks());

it('writes the cookies until the exchange accepts them', async () => {
  const expiry = Date.UTC(2027, 0, 2) / 1000;
  const cookies = [
    { name: 'a', value: '1' },
    {
      name: 'b',
      value: 'ü?',
      domain: '.x.test',
      path: '/p',
      expiry,
      secure: true,
      httpOnly: false,
    },
  ];
  const invalidate = jest.mocked(apiSessionInvalidate);
  // Two refusals and then a session: three rounds of two cookies make the six writes expected
  // below.
  invalidate.mockResolvedValueOnce(null).mockResolvedValueOnce(null).mockResolvedValueOnce(session);

  expect(await e2eSessionApply(link(cookies))).toBe(session);
  const written = jest.mocked(cookieStoreWrite).mock.calls;
  expect(written).toHaveLength(6);
  // The cookie without a domain goes to the server's frontend, the other to its domain without the
  // leading dot; httpOnly false leaves no trace.
  expect(written.slice(0, 2)).toEqual([
    ['http://localhost', 'a=1; Path=/'],
    [
      'https://x.test',
      'b=ü?; Path=/p; Domain=.x.test; Expires=Sat, 02 Jan 2027 00:00:00 GMT; Secure',
    ],
  ]);
});

// The empty list is valid, so it fails only after the last attempt, unlike the two links above it,
// which fail while being read.
it.each([
  [undefined, 'e2e session link carries no cookies'],
  [link([{ name: 'a' }]), /^e2e session payload is not a list of cookies: 0\.value: /],
  [link([]), 'Backend did not accept the e2e session cookies'],
])('says what is wrong with a link', async (cookies, message) => {
  await expect(e2eSessionApply(cookies)).rejects.toThrow(message);
});
