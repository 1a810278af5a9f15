/*
 * Checks that requests go out without the cookie while a logout is owed, and with it once the
 * exchange has confirmed. A fake `fetch` records the path and credentials of each call, and their
 * order is the result.
 */
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { apiLogoutOwe } from './apiLogoutOwed';
import { apiScopeCompat } from './apiScope';
import { httpTransport } from './httpTransport';

const sent: string[] = [];
let isExchangeBack = false;

beforeAll(() => {
  storeInit({ storage: zustandStorage });
  globalThis.fetch = (async (address: string, { credentials }: RequestInit) => {
    const { pathname } = new URL(address);
    sent.push(`${pathname} ${credentials}`);
    // Stands for an unreachable exchange: `logoutAsk` catches the error and the logout stays owed.
    if (pathname === '/logout' && !isExchangeBack) throw new TypeError('Failed to fetch');
    return { ok: true, status: 200, headers: new Headers(), text: async () => '{}' };
  }) as unknown as typeof fetch;
});

const ask = () =>
  httpTransport.onHttpRequest(
    { method: 'GET', url: { path: '/v2/settings' } },
    { scope: apiScopeCompat() },
  );

test('no request opens the account again before the exchange has confirmed an owed logout', async () => {
  apiLogoutOwe();
  // Both requests wait for the same attempt, so '/logout' is recorded once before two calls with
  // 'omit'.
  await Promise.all([ask(), ask()]);
  isExchangeBack = true;
  await ask();
  // The logout is settled by now, so this one asks for no other.
  await ask();
  expect(sent).toEqual([
    '/logout include',
    '/v2/settings omit',
    '/v2/settings omit',
    '/logout include',
    '/v2/settings include',
    '/v2/settings include',
  ]);
});
