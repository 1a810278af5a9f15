import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { whitelistTurn } from './whitelistTurn';

jest.mock('#/shared/api/core/http/httpExecute');
jest.mock('#/features/twoFa/utils/perform/twoFaPerform', () => ({
  twoFaPerform: (operation: (twoFa: object) => unknown) => operation({ totp: '123456' }),
}));

afterEach(() => {
  queryClient.clear();
  jest.clearAllMocks();
});

test.each([
  { isEnabled: false, isOn: true, isSent: true },
  { isEnabled: true, isOn: false, isSent: true },
  // Somebody has turned it on elsewhere: flipping it would turn it off again.
  { isEnabled: true, isOn: true, isSent: false },
])('enabled: $isEnabled, wanted: $isOn, flipped: $isSent', async ({ isEnabled, isOn, isSent }) => {
  jest.mocked(httpExecute).mockResolvedValue({ data: { isEnabled, addresses: [] } });

  await whitelistTurn({} as never, isOn);

  const sent = jest.mocked(httpExecute).mock.calls.filter(([{ method }]) => method === 'POST');
  expect(sent.map(([{ body }]) => body)).toEqual(isSent ? [{ totp: '123456' }] : []);
});
