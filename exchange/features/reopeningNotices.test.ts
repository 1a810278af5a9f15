/** @jest-environment node */
import { testExchangeStart } from '../testExchange';

const PATH = '/v2/deposit-withdraw-change';

test('a subscriber is told once, of the operation that has reopened', async () => {
  const { control, exchange, me } = await testExchangeStart('totp@korvex.test');
  const network = { ticker: 'USDT', network: 'BEP20' } as const;
  await me.post(`${PATH}/subscribe`, { ...network, type: 'deposit' });
  // Subscribed as well, to prove that reopening deposits doesn't use it up.
  await me.post(`${PATH}/subscribe`, { ...network, type: 'withdraw' });

  await control('network', { ...network, isDepositable: true });
  // The same change again must find no subscription, or the title would appear twice.
  await control('network', { ...network, isDepositable: true });
  const titles = exchange.inbox.of(me.account).map(({ title }) => title);
  expect(titles.filter((title) => title.includes('USDT'))).toEqual(['USDT deposits are back']);
  // The deposit subscription is gone once told, and the one for withdrawals still waits.
  expect((await me.get(`${PATH}/subscriptions`)).data).toEqual([{ ...network, type: 'withdraw' }]);
});
