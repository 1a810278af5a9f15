/*
 * Runs `register` against a mocked `navigator.credentials.create` and checks the options that
 * reach it, not the answer.
 */
import { TwoFaModule } from './TwoFaModule';

test('a passkey is made from plain Base64 and nulls, and the phone itself knows it', async () => {
  // Without this global `register` throws before it asks the browser.
  Object.assign(globalThis, { PublicKeyCredential: class {} });
  const create = jest.fn().mockResolvedValue({ toJSON: () => ({ id: 'new' }) });
  Object.defineProperty(navigator, 'credentials', { value: { create } });
  await TwoFaModule.register({
    challenge: '+/8=',
    user: { id: 'dTE=', name: 'a', displayName: 'a' },
    excludeCredentials: null,
    timeout: null,
  } as never);
  const { publicKey } = create.mock.calls[0][0];
  expect([...publicKey.challenge]).toEqual([251, 255]);
  expect([...publicKey.user.id]).toEqual([117, 49]);
  expect(publicKey.authenticatorSelection.residentKey).toBe('preferred');
  expect(publicKey.excludeCredentials).toBeUndefined();
  // `excludeCredentials` stays as a key holding undefined, but a null `timeout` loses its key.
  expect('timeout' in publicKey).toBe(false);
});
