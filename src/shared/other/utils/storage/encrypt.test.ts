/*
 * Checks `encrypt` against Node's own PBKDF2 and shows that its text depends on the stored device
 * id.
 */
import { pbkdf2Sync, webcrypto } from 'node:crypto';
import { encrypt } from './encrypt';

beforeAll(() => {
  Object.defineProperty(globalThis, 'crypto', { value: webcrypto, configurable: true });
});

it('derives the same text from a PIN as long as the device keeps its id', async () => {
  const derived = await encrypt('2468');
  const salt = `Android${localStorage.getItem('device/id')}unknown`;
  expect(derived).toBe(pbkdf2Sync('2468', salt, 100_000, 16, 'sha1').join(','));
  expect(await encrypt('2468')).toBe(derived);

  // With the id gone another one is used, which changes the salt.
  localStorage.removeItem('device/id');
  expect(await encrypt('2468')).not.toBe(derived);
});
