import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { PIN_COUNT_KEY, PIN_KEY } from '#/shared/other/core/constants/appConstants';
import { AuthPinState, authPinCanUnlock, authPinIsSet } from './AuthPinRecord';
import { authPinAttempt } from './authPinAttempt';
import { authPinForget } from './authPinForget';
import { authPinQuery } from './authPinQuery';
import { authSetPinMutation } from './authSetPinMutation';

/**
 * Jest lifts `jest.mock` above these lines and lets its factories use outer variables only if
 * their names start with "mock".
 */
const mockSecrets = new Map<string, string>();
const mockWrite = jest.fn();
let mockIsForbidden = false;

jest.mock('#/shared/other/utils/storage/keychain', () => ({
  keychain: {
    get: async (key: string) => {
      if (mockIsForbidden) throw new Error('The user forbids storage');
      const password = mockSecrets.get(key);
      // `secretRead` turns this error name into an empty text, while the plain error above is
      // thrown on as long as the PIN's mark exists.
      if (password === 'damaged') throw Object.assign(new Error(), { name: 'OperationError' });
      return password !== undefined && { username: 'id', password };
    },
    set: async (key: string, secret: string) => {
      // Comes before the map changes, so a throwing `mockWrite` leaves the old value stored.
      mockWrite();
      mockSecrets.set(key, secret);
    },
    delete: async (key: string) => {
      if (mockIsForbidden) throw new Error('The user forbids storage');
      mockSecrets.delete(key);
    },
  },
}));
/** Stands for the slow derivation: the digits four times make the form of a real one. */
jest.mock('#/shared/other/utils/storage/encrypt', () => ({
  // 2580 becomes "2,5,8,0,2,5,…", sixteen numbers, which is what `PIN_FORM` demands.
  encrypt: async (pin: string) => Array.from(pin.repeat(4)).join(','),
}));

const pinSet = (code: string) =>
  mutationExecute(authSetPinMutation(), Array.from(code.repeat(4)).join(','));
/**
 * Empties only the query cache; the map, the mark and `countUnsaved` outlive it.
 */
const restart = () => queryClient.clear();

beforeEach(async () => {
  mockWrite.mockReset();
  // Has to precede `authPinForget`, whose deletions would otherwise be refused.
  mockIsForbidden = false;
  await authPinForget();
  await pinSet('2580');
});

test('the fifth wrong PIN in a row ends it, restarts or not', async () => {
  for (const code of ['1111', '2222', '3333', '4444']) {
    expect(await authPinAttempt(code)).toBe('wrong');
    restart();
  }
  expect(await authPinAttempt('5555')).toBe('exhausted');
  restart();
  // Even the right PIN fails: the stored 5 ends the attempt before any comparison.
  expect(await authPinAttempt('2580')).toBe('exhausted');
});

test('wrong PINs typed in another window of the app count too', async () => {
  expect(await authPinAttempt('1111')).toBe('wrong');
  // The cache still says 1; only a fresh read finds 4, and 4 + 1 reaches the limit.
  mockSecrets.set(PIN_COUNT_KEY, '4');
  expect(await authPinAttempt('2222')).toBe('exhausted');
});

test('the right PIN gives all attempts back', async () => {
  for (const code of ['1111', '2222', '3333', '4444']) await authPinAttempt(code);
  expect(await authPinAttempt('2580')).toBe('right');
  expect(await authPinAttempt('1111')).toBe('wrong');
});

test('a storage that can’t be written gives no free attempts', async () => {
  mockWrite.mockImplementation(() => {
    throw new Error('full');
  });
  // Functions rather than promises, so that each attempt starts after the one before has been
  // counted in `countUnsaved`.
  const attempts = ['1111', '2222', '3333', '4444', '5555'].map(
    (code) => () => authPinAttempt(code),
  );
  const outcomes: string[] = [];
  for (const attempt of attempts) outcomes.push(await attempt());
  expect(outcomes).toEqual(['wrong', 'wrong', 'wrong', 'wrong', 'exhausted']);
});

// In the last case the mark outside the keychain survives, which tells a lost PIN from one never
// set.
test.each([
  ['can’t be decrypted', () => mockSecrets.set(PIN_KEY, 'damaged')],
  ['has another form', () => mockSecrets.set(PIN_KEY, '1234')],
  ['was thrown away by the browser', () => mockSecrets.delete(PIN_KEY)],
])('a PIN that %s locks the app and never opens it', async (_, damage) => {
  damage();
  restart();
  const record = await queryEnsure(authPinQuery());
  expect(record.state).toBe(AuthPinState.Tampered);
  expect([authPinIsSet(record), authPinCanUnlock(record)]).toEqual([true, false]);
  expect(await authPinAttempt('1234')).toBe('wrong');
});

test('a damaged count gives no new attempts', async () => {
  // Reads as an empty text, which `authPinCountRead` makes infinite, so even the right PIN comes
  // too late.
  mockSecrets.set(PIN_COUNT_KEY, 'damaged');
  restart();
  expect(await authPinAttempt('2580')).toBe('exhausted');
});

test('a forgotten PIN is absent', async () => {
  await authPinForget();
  restart();
  expect(await queryEnsure(authPinQuery())).toEqual({ state: AuthPinState.Absent });
});

test('a PIN that can’t be read any more keeps the app locked until the user has logged out', async () => {
  mockIsForbidden = true;
  restart();
  await expect(queryEnsure(authPinQuery())).rejects.toThrow('forbids');
  // The deletion is refused, yet the mark goes; without it the next failing read counts as no PIN.
  await authPinForget().catch(() => {});
  restart();
  expect(await queryEnsure(authPinQuery())).toEqual({ state: AuthPinState.Absent });
});
