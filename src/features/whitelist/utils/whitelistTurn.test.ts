/*
 * Checks that `whitelistTurn` sends its flipping request only when the state differs from the
 * wanted one, both before and after the two-factor step.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { whitelistTurn } from './whitelistTurn';

jest.mock('#/shared/api/core/http/httpExecute');
// Runs the operation at once with a fixed code, so no user is needed.
jest.mock('#/features/twoFa/utils/perform/twoFaPerform', () => ({
  twoFaPerform: (operation: (twoFa: object) => unknown) => operation({ totp: '123456' }),
}));

// A cached answer or a recorded call must not leak into the next row.
afterEach(() => {
  queryClient.clear();
  jest.clearAllMocks();
});

test.each([
  { wasEnabled: false, isEnabled: false, isOn: true, isSent: true },
  { wasEnabled: true, isEnabled: true, isOn: false, isSent: true },
  // Somebody has turned it on elsewhere: flipping it would turn it off again.
  { wasEnabled: true, isEnabled: true, isOn: true, isSent: false },
  // The same, while the user was looking for the code.
  { wasEnabled: false, isEnabled: true, isOn: true, isSent: false },
])('%j', async ({ wasEnabled, isEnabled, isOn, isSent }) => {
  const answer = (isNow: boolean) => ({ isEnabled: isNow, addresses: [] });
  jest.mocked(httpExecute).mockResolvedValue(answer(isEnabled));
  // Served to the first read only; later calls get `isEnabled`. With false, then true, and "on"
  // wanted, the second read stops the request.
  jest.mocked(httpExecute).mockResolvedValueOnce(answer(wasEnabled));

  await whitelistTurn({} as never, isOn);

  // Reads go through the same mock, so only the POST calls are counted.
  const sent = jest.mocked(httpExecute).mock.calls.filter(([{ method }]) => method === 'POST');
  expect(sent.map(([{ body }]) => body)).toEqual(isSent ? [{ totp: '123456' }] : []);
});
