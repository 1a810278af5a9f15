/*
 * Runs the page's early script against a mocked `fetch`, then lets the app read through the real
 * transport. Each answer's id is the number of its call, so `n1` or `n2` tells whether a read took
 * over the page's request or sent its own. The script gets module instances of its own, so it
 * shares with the app only what lives outside modules, such as `localStorage` and globals.
 */
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { generalStore } from '#/shared/other/store/generalStore';
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { apiSession } from '../session/apiSession';
import { fetchApiSettings } from '../session/apiSettingsQuery';
import { apiStoreActions } from '../session/apiStore';
import { apiInit } from './apiInit';
import { apiLogoutOwe } from './apiLogoutOwed';
import { httpExecute } from './httpExecute';
import { httpTransport } from './httpTransport';

const settings = (id: number) => {
  const headers = new Headers({ 'Content-Type': 'application/json' });
  // The session is read when the body is, not when the request leaves.
  const text = async () => JSON.stringify({ data: { id: `n${id}`, user: apiSession() ?? [] } });
  return { ok: true, status: 200, headers, text } as Response;
};
const send = jest.fn<Promise<Response>, [string, RequestInit]>();
const session = { externalId: 'me', mainAccountExternalId: null, type: 'main' } as const;

beforeEach(() => {
  localStorage.clear();
  storeInit({ storage: zustandStorage });
  apiInit({ ...httpTransport, onSessionChange: jest.fn(), onSessionResume: jest.fn() });
  globalThis.fetch = send as unknown as typeof fetch;
  // Jest records a call before it runs the implementation, so the first answer is `n1`; the reset
  // starts the count anew.
  send.mockReset().mockImplementation(async () => settings(send.mock.calls.length));
});

afterEach(() => jest.restoreAllMocks());

/** Runs what the page's own script does before the app is there. */
const pageRun = () => jest.isolateModules(() => require('./startReadSend'));

test('the first read of the settings takes over what the page has asked for, and no other does', async () => {
  generalStore.setState({ fcmToken: 'token' });
  pageRun();
  expect(send).toHaveBeenCalledTimes(1);
  await expect(fetchApiSettings()).resolves.toMatchObject({ id: 'n1' });
  await expect(fetchApiSettings()).resolves.toMatchObject({ id: 'n2' });
});

// The page's requests take `n1` to `n3`, and the transfer with its session check two more.
// Balances kept from the start would be `n3` at most, so `n6` proves a new read.
test('the balances of a signed-in account are asked for, too, and read anew after an action', async () => {
  apiStoreActions().setSession(session);
  pageRun();
  const read = () => httpExecute<unknown>({ method: 'GET', url: { path: '/v2/balances' } });
  expect(send).toHaveBeenCalledTimes(3);
  await httpExecute({ method: 'POST', url: { path: '/v2/transfers' } });
  // Before what acts leaves, the app has read whose session it is.
  await expect(read()).resolves.toMatchObject({ id: 'n6' });
});

// Each change falls between the page's request and the app's read. The clock is fixed a minute
// ahead of its real time.
test.each([
  ['another window has signed in', () => apiStoreActions().setSession(session)],
  ['the phone has another token', () => generalStore.setState({ fcmToken: 'newer' })],
  [
    'that was long ago',
    () => jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 60_000),
  ],
])('the app asks by itself when %s', async (_, change) => {
  generalStore.setState({ fcmToken: 'token' });
  pageRun();
  change();
  await expect(fetchApiSettings()).resolves.toMatchObject({ id: 'n2' });
});

// The failure is used up by the page's call, which still counts, so the app's own is the second.
test('the app asks by itself when the page got no answer', async () => {
  send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  pageRun();
  await expect(fetchApiSettings()).resolves.toMatchObject({ id: 'n2' });
});

test('nothing carries the cookie of an account that was signed out here', () => {
  apiLogoutOwe();
  pageRun();
  expect(send).not.toHaveBeenCalled();
});
