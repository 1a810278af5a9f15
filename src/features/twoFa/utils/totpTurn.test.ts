/*
 * Checks `totpTurn` against a mocked exchange that keeps its own on/off state and counts flips.
 * Both the returned value and the final state are compared, since a lost answer must neither fail
 * nor cause a second flip.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { totpTurn } from './totpTurn';

jest.mock('#/shared/api/core/http/httpExecute');

afterEach(() => queryClient.clear());

/** An exchange that may lose the answer to a flip. */
function exchangeMake({ isOn, isLost = false }: { isOn: boolean; isLost?: boolean }) {
  const state = { isOn, flips: 0 };
  jest.mocked(httpExecute).mockImplementation(async ({ method }) => {
    if (method === 'GET') return { user: { isTwoFactorEnabled: state.isOn } };
    state.isOn = !state.isOn;
    state.flips += 1;
    // Thrown after the state has changed: the flip took place, and only reading the settings again
    // can show it.
    if (isLost) throw new HttpError({ tag: 'fetch', error: 'lost' });
    return {};
  });
  // The mock changes this same object, so the test sees later flips in it.
  return state;
}

test.each([
  ['off', { isOn: false }, true, 1],
  ['off, and the answer is lost', { isOn: false, isLost: true }, true, 1],
  ['on already', { isOn: true }, false, 0],
])('turning on what is %s', async (_, before, isTurned, flips) => {
  const exchange = exchangeMake(before);
  await expect(totpTurn(true, { totp: '123456', twoFa: null })).resolves.toBe(isTurned);
  expect(exchange).toEqual({ isOn: true, flips });
});
