const mockTold: Record<string, unknown>[] = [];
let mockReady: () => void;
let mockDeepLink: (result: object) => void;

jest.mock('#/platform/attribution', () => ({
  attributionMake: () => ({
    deepLinkListen: (listener: typeof mockDeepLink) => {
      mockDeepLink = listener;
    },
    linkDomainsSet() {},
    init: () =>
      new Promise<void>((resolve) => {
        mockReady = resolve;
      }),
    sessionReadyListen() {},
    customerIdSet: async (customerId: string) => mockTold.push({ customerId }),
    uninstallTokenSet: async (token: string) => mockTold.push({ token }),
    deviceIdGet: async () => 'device',
  }),
}));
jest.mock('#/shared/env/utils/envServices', () => ({
  envAppsflyer: () => ({ devKey: 'key', url: 'https://attribution.test' }),
}));

import {
  appsflyerDeepLinkSubscribe,
  appsflyerGetUid,
  appsflyerInit,
  appsflyerSessionEnd,
  appsflyerSessionStart,
  appsflyerUpdateUninstallToken,
} from './appsflyer';

test('what is told too early reaches the service once it is ready', async () => {
  appsflyerInit();
  appsflyerSessionStart('first');
  appsflyerSessionStart('customer');
  appsflyerUpdateUninstallToken('token');
  expect(mockTold).toEqual([]);

  const uid = appsflyerGetUid();
  mockReady();
  expect(await uid).toBe('device');
  appsflyerSessionEnd();
  expect(mockTold).toEqual([{ customerId: 'customer' }, { token: 'token' }, { customerId: '' }]);
});

test('a link that came before anybody listened is given once', () => {
  mockDeepLink({ status: 'NOT_FOUND' });
  mockDeepLink({ status: 'FOUND' });
  const [first, second] = [jest.fn(), jest.fn()];
  appsflyerDeepLinkSubscribe(first);
  const unsubscribe = appsflyerDeepLinkSubscribe(second);
  expect(first.mock.calls).toEqual([[{ status: 'FOUND' }]]);
  expect(second).not.toHaveBeenCalled();

  unsubscribe();
  mockDeepLink({ status: 'ERROR' });
  expect(first).toHaveBeenCalledTimes(2);
  expect(second).not.toHaveBeenCalled();
});
