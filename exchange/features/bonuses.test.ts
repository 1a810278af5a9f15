/** @jest-environment node */
import { DAY } from '../engine/clock';
import { testExchangeStart } from '../testExchange';

test('a withdrawal burns what was foretold, the oldest bonus first; the rest expires', async () => {
  const { control, exchange, me } = await testExchangeStart('bonus@korvex.test');
  const totals = async () =>
    (await me.get('/v2/bonuses')).data.map(({ total }: { total: string }) => total);
  expect([await totals(), me.balance('USDT_BONUS')]).toEqual([['25', '50'], '75']);

  // Only foretells: the totals checked after the cancelled withdrawal are still whole.
  const { data } = await me.get('/v2/bonuses/calculate-burn?ticker=USDT&amount=30');
  expect(data).toEqual({ willBeBurned: true, amount: '30' });
  const draft = { account: me.account, ticker: 'USDT', amount: '30' };
  // A withdrawal that is sent and then cancelled burns nothing.
  exchange.withdrawals.cancel(exchange.withdrawals.send(exchange.withdrawals.open(draft)));
  expect(await totals()).toEqual(['25', '50']);
  exchange.withdrawals.debit(draft);
  // The 30 take all 25 of the first bonus and 5 of the second, which leaves 45.
  expect([await totals(), me.balance('USDT_BONUS')]).toEqual([['45'], '45']);

  // The second bonus was given 9 days ago for 30, so it has 21 days to go.
  await control('clock', { advance: 22 * DAY });
  expect(me.balance('USDT_BONUS')).toBe('0');
});
