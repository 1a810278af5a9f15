/*
 * Tests the way from a sign-in's answer to the next screen, with the real session store and a
 * mocked HTTP layer. The default answer to a request holds a user, so a session opens unless a
 * test answers with an empty user list. A fake navigation notes the names of opened screens, and
 * the requested paths show whether the settings were fetched.
 */
import type { LoginResult } from '#/features/auth/core/api/authContract';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiInit } from '#/shared/api/core/http/apiInit';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { authConsentProviderAuth } from './authConsentProviderAuth';
import { authDueAfterDevice, authLoginContinue, authLoginStepContinue } from './authLoginContinue';
import { authLoginHandleError } from './authLoginHandleError';
import { authSessionRecover } from './authSessionRecover';

const user = { externalId: 'a', mainAccountExternalId: null, type: 'main' };
/**
 * Differs from the first user by id, to stand for a session that belongs to somebody else.
 */
const other = { externalId: 'b', mainAccountExternalId: null, type: 'main' } as const;
const onHttpRequest = jest.fn();
/**
 * Reduces the recorded requests to their paths, in the order in which they were made.
 */
const pathsRequested = () => onHttpRequest.mock.calls.map(([{ url }]: [HttpRequest]) => url.path);

beforeAll(() => {
  storeInit({ storage: zustandStorage });
  apiInit({
    onHttpRequest,
    onHttpConditionalRequest: jest.fn(),
    onSessionChange: jest.fn(),
    onSessionResume: jest.fn(),
  });
});

beforeEach(() => {
  // The reset also drops answers left over from an earlier test, before the default is set again.
  onHttpRequest.mockReset().mockResolvedValue({ data: { user, permissions: {} } });
  // Each test starts as a guest; the store would otherwise keep the session that the last one
  // opened.
  apiStoreActions().setSession(null);
});

/**
 * Stands in for the navigation. Screens end up in one list, whether they were opened by name or by
 * a dispatched action.
 */
function navigationMake(isFocused = true) {
  const opened: string[] = [];
  const routes = [{ name: 'AuthLanding', key: 'AuthLanding' }];
  return {
    opened,
    isFocused: () => isFocused,
    navigate: (name: unknown, ..._: unknown[]) => void opened.push(String(name)),
    dispatch: (action: unknown) => {
      // The action is a function of the navigation state, so it is called here with a stack of one
      // route to get at its payload.
      const { payload } = (action as (state: object) => { payload: Payload })({ index: 0, routes });
      // A payload with a name gives that name; one with a list of routes gives the last, which is
      // the screen on top.
      opened.push(payload.name ?? payload.routes?.at(-1)?.name ?? '');
    },
  };
}
/**
 * Covers both shapes of payload: one that names a screen and one that replaces the routes.
 */
type Payload = { name?: string; routes?: { name: string }[] };

const challenge = { challenge: 'c', rpId: 'localhost' };

// The first row has all three steps due and shows that the device comes first. An empty challenge
// costs one more settings request than null does, since the session has to be looked up before it
// is clear that no passkey is needed.
test.each<[LoginResult | null, string, string[]]>([
  [{ device_verify: true, two_fa: true, passkeys: challenge }, 'DeviceVerifyAuth', []],
  [{ two_fa: true }, 'TwoFactorAuth', []],
  [{ passkeys: challenge }, 'TwoFactorAuth', []],
  [{ passkeys: {} }, 'PinCode', ['/v2/settings', '/v2/settings']],
  [{ passkeys: null }, 'PinCode', ['/v2/settings']],
  [null, 'PinCode', ['/v2/settings']],
])('a sign-in answered with %j goes on with %s', async (result, screen, requests) => {
  const navigation = navigationMake();
  await authLoginContinue(result, navigation);
  expect(navigation.opened).toEqual([screen]);
  expect(pathsRequested()).toEqual(requests);
});

// In the first row the answer is empty, so the steps asked for earlier remain. In the second the
// answer brings a real challenge, which takes the place of the empty one.
test.each<[LoginResult, LoginResult, LoginResult]>([
  [{ two_fa: true, passkeys: challenge }, {}, { two_fa: true, passkeys: challenge }],
  [{ passkeys: {} }, { passkeys: challenge }, { passkeys: challenge }],
])(
  'after the device, a sign-in asked for %j and answered with %j goes on',
  (asked, answer, due) => {
    expect(authDueAfterDevice(answer, asked)).toEqual(due);
    // The same input owes nothing as soon as a session is open.
    apiStoreActions().setSession(other);
    expect(authDueAfterDevice(answer, asked)).toEqual({});
  },
);

test('a step that is due opens nowhere once the user has left the sign-in', async () => {
  const navigation = navigationMake(false);
  await authLoginContinue({ two_fa: true }, navigation);
  expect(navigation.opened).toEqual([]);
});

// The PIN still opens, but through navigate: the replaced dispatch records nothing and must not be
// called, as it would reset the stack.
test('a session that opens once the user has left takes no screen away', async () => {
  const navigation = { ...navigationMake(false), dispatch: jest.fn() };
  await authLoginContinue({}, navigation);
  expect(navigation.opened).toEqual(['PinCode']);
  expect(navigation.dispatch).not.toHaveBeenCalled();
});

// An empty list in place of the user means that no session is open. Only the first row, a guest
// before and a user now, counts as recovered.
test.each([
  ['opened the session, whose answer was lost', { before: null, now: user, isDone: true }],
  ['opened none', { before: null, now: [], isDone: false }],
  ['would replace a session', { before: other, now: user, isDone: false }],
])('a refused code that %s', async (_name, { before, now, isDone }) => {
  // Set before the refusal is handled, because recovery depends on who was signed in until then.
  apiStoreActions().setSession(before);
  onHttpRequest.mockResolvedValue({ data: { user: now, permissions: {} } });
  const refusal = new HttpError({ tag: 'api', status: 422, errors: { code: ['Used'] } });
  const recovery = authSessionRecover(refusal);
  // A failed recovery rejects with the very same error object, so the form still gets the original
  // field errors.
  await (isDone ? expect(recovery).resolves.toEqual({}) : expect(recovery).rejects.toBe(refusal));
});

/**
 * Two refusals with the same status: the bare one means that the sign-in is gone, the one with an
 * error on the code means that the code was wrong.
 */
const forgotten = new HttpError({ tag: 'api', status: 401 });
const wrong = new HttpError({ tag: 'api', status: 401, errors: { code: ['Wrong'] } });
/**
 * No answer arrived, so the code may have been used up all the same.
 */
const lost = new HttpError({ tag: 'fetch', error: new TypeError() });

// The number is how often goBack runs. One bare refusal after wrong codes isn't enough, but one
// after a lost answer is, and so are two in a row.
test.each([
  ['forgotten, as the next try shows, leads', [forgotten, forgotten], 1],
  ['forgotten after a code whose answer was lost leads', [lost, forgotten], 1],
  ['still open after wrong codes doesn’t lead', [wrong, wrong, forgotten], 0],
])('a sign-in that is %s back to the password', async (_, errors, times) => {
  onHttpRequest.mockResolvedValue({ data: { user: [], permissions: {} } });
  const navigation = { ...navigationMake(), goBack: jest.fn() };
  // The steps run one after another, since the meaning of a refusal depends on the one before it.
  for (const error of errors) {
    const step = authLoginStepContinue(Promise.reject(error), navigation);
    await expect(step).rejects.toBe(error);
  }
  expect(navigation.goBack).toHaveBeenCalledTimes(times);
});

// Two bare refusals would lead back within one sign-in. Here a new sign-in starts between them, so
// each counts as the first.
test('a code that was refused in one sign-in casts no doubt on the next', async () => {
  onHttpRequest.mockResolvedValue({ data: { user: [], permissions: {} } });
  const navigation = { ...navigationMake(), goBack: jest.fn() };
  for (const _ of ['first', 'next']) {
    await authLoginContinue({ two_fa: true }, navigation);
    // The rejection is expected and dropped, so that the loop reaches the second sign-in.
    await authLoginStepContinue(Promise.reject(forgotten), navigation).catch(() => {});
  }
  expect(navigation.goBack).not.toHaveBeenCalled();
});

// The counterpart of the row above that ends at the PIN: the same empty challenge, but the
// settings answer without a user.
test('an empty challenge asks for a passkey, unless the session is open', async () => {
  onHttpRequest.mockResolvedValue({ data: { user: [], permissions: {} } });
  const navigation = navigationMake();
  await authLoginContinue({ passkeys: {} }, navigation);
  expect(navigation.opened).toEqual(['TwoFactorAuth']);
});

// Nothing is due and no user comes back, so the sign-in throws and opens no screen.
test('without a session a sign-in has failed', async () => {
  onHttpRequest.mockResolvedValue({ data: { user: [], permissions: {} } });
  const navigation = navigationMake();
  await expect(authLoginContinue({}, navigation)).rejects.toThrow('without a session');
  expect(navigation.opened).toEqual([]);
});

// The settings request is the sign of an opened session. It takes consent to be exactly false and
// no step to be due; the last row has no consent at all.
test.each([
  [{ consent: false, passkeys: {} }, true],
  [{ consent: false, passkeys: challenge }, false],
  [{ consent: false, twoFa: true }, false],
  [{ passkeys: null }, false],
])('an account made with %j opens the session: %s', async (data, isOpen) => {
  // Serves the consent request alone; a settings request after it gets the default answer with the
  // user.
  onHttpRequest.mockResolvedValueOnce({ data });
  await authConsentProviderAuth({} as never);
  expect(pathsRequested().includes('/v2/settings')).toBe(isOpen);
});

// The first row carries both frozen and blocked and shows that frozen wins. The nickname is the
// first user name in the errors, or undefined without one.
test.each([
  [{ frozen: ['x'], blocked: ['x'], username: ['alex'] }, ['Frozen', { nickname: 'alex' }]],
  [{ blocked: ['x'] }, ['Blocked', { nickname: undefined }]],
  [{ locked: ['x'] }, ['AuthLocked']],
])('%j has a screen of its own', (errors, screen) => {
  const navigate = jest.fn();
  const error = new HttpError({ tag: 'api', status: 403, errors });
  authLoginHandleError(error, { isFocused: () => true, navigate });
  // Compares the whole list of calls, so a second screen would fail the test as well.
  expect(navigate.mock.calls).toEqual([screen]);
});

// An error that names no account state is thrown on, so that the caller can show it at the field.
test('other refusals are for the form', () => {
  const error = new HttpError({ tag: 'api', status: 422, errors: { password: ['x'] } });
  expect(() => authLoginHandleError(error, navigationMake())).toThrow(error);
});
