/*
 * Drives `passkeyCreate` with a stubbed phone module and HTTP layer. The exchange's passkey list
 * plays two parts: it settles a lost answer, and it supplies the ids that registration excludes.
 */
import { TwoFaModule } from '#/platform/TwoFaModule';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { passkeyCreate } from './passkeyCreate';

jest.mock('#/shared/api/core/http/httpExecute');
jest.mock('#/shared/capture/core/captureRuntime');

test.each([true, false])(
  'a lost answer counts as a success when the exchange has it: %s',
  async (isKept) => {
    jest.spyOn(TwoFaModule, 'isSupported').mockReturnValue(true);
    jest.spyOn(TwoFaModule, 'register').mockResolvedValue({ id: 'new' } as never);
    jest.mocked(httpExecute).mockImplementation(async ({ method, url }) => {
      if (method === 'GET') return isKept ? [{ id: 'old' }, { id: 'new' }] : [{ id: 'old' }];
      if (url.path.endsWith('start')) return { challenge: 'c', rp: { id: 'localhost' }, user: {} };
      // An `HttpError` without an answer is no refusal, so the list decides: with 'new' in it the
      // result is null, without it an error record.
      throw new HttpError({ tag: 'fetch', error: 'lost' });
    });
    const error = await passkeyCreate({ isPasskeyEnabled: false, isTwoFactorEnabled: false });
    expect(error === null).toBe(isKept);
  },
);

test('the phone is told of the passkeys that it may hold already, also where the exchange doesn’t', async () => {
  jest.spyOn(TwoFaModule, 'isSupported').mockReturnValue(true);
  const register = jest
    .spyOn(TwoFaModule, 'register')
    .mockRejectedValue(new Error('RequestFailed'));
  // The first id has 22 characters, five groups of four and two more, so it is passed on. '17' is
  // under the minimum of 16 and is dropped.
  jest
    .mocked(httpExecute)
    .mockImplementation(async ({ method }) =>
      method === 'GET'
        ? [{ id: 'mAyZERZZh9MjAqB-wH5QqA' }, { id: '17' }]
        : { challenge: 'c', rp: { id: 'localhost' }, user: {} },
    );
  await passkeyCreate({ isPasskeyEnabled: true, isTwoFactorEnabled: false });
  expect(register.mock.lastCall?.[0].excludeCredentials).toEqual([
    { type: 'public-key', id: 'mAyZERZZh9MjAqB-wH5QqA' },
  ]);
});
