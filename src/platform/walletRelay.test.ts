/*
 * Checks relayConnect against a fake provider, an EventEmitter whose session names one account
 * under "eip155:1875" and whose requests are never answered. The request has to go to that
 * account's chain, and a "disconnect" event has to end it with an error that walletErrorIsRefusal
 * accepts.
 */
import { EventEmitter } from 'node:events';
import { UniversalProvider } from '@walletconnect/universal-provider';
import { walletErrorIsRefusal } from './wallet';
import { relayConnect } from './walletRelay';

jest.mock('@walletconnect/universal-provider', () => ({ UniversalProvider: { init: jest.fn() } }));

const metadata = { name: '', description: '', icons: [], url: '', redirect: {} as never };
const settings = { chainIds: [1, 1875], metadata, projectId: '', storageId: 'wallet' };

test('a wallet that groups its accounts by chain can sign, and one that leaves meanwhile has refused', async () => {
  const provider = Object.assign(new EventEmitter(), {
    connect: async () => ({ namespaces: { 'eip155:1875': { accounts: ['eip155:1875:0xab'] } } }),
    request: jest.fn(() => new Promise(() => {})),
  });
  jest.mocked(UniversalProvider.init).mockResolvedValue(provider as never);
  const { address, request } = await relayConnect(settings, jest.fn());
  expect(address).toBe('0xab');

  const call = { method: 'personal_sign', params: [] };
  const answer = request(call);
  expect(provider.request).toHaveBeenCalledWith(call, 'eip155:1875');
  // The promise rejects with this very object, so its code 6000 reaches walletErrorIsRefusal
  // unchanged.
  provider.emit('disconnect', { code: 6000, message: 'User disconnected.' });
  expect(walletErrorIsRefusal(await answer.catch((error) => error))).toBe(true);
});
