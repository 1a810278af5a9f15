/** @jest-environment node */
import { DAY, HOUR } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';
import { Launchpad } from './Launchpad';

const PROJECT = '/v2/launchpad/projects/lumiq';

/** A voter at holding level 1, with an allocation of 500. */
async function start(usdt = '1000') {
  const running = await testExchangeStart();
  const ann = await running.signIn('ann@korvex.test', { main: { USDT: usdt, KXT: '60' } });
  await ann.post('/v2/kxt/hold?amount=60');
  const vote = (amount: string) => ann.post(`${PROJECT}/vote?amount=${amount}`);
  const records = () =>
    running.exchange
      .product(Launchpad)
      .records.of(ann.account)
      .map(({ amount, returnAmount, status }) => `${status} ${amount} ${returnAmount}`);
  return { ...running, ann, records, vote };
}

test('the seed has every status, and the demo account’s past votes', async () => {
  const { guest, me } = await testExchangeStart();
  const { data } = await guest.get('/v2/launchpad/projects?limit=100');
  expect(data).toHaveLength(18);
  expect(new Set(data.map(({ status }: { status: string }) => status)).size).toBe(7);
  expect((await me.get('/v2/launchpad/user-projects')).data).toMatchObject([
    { slug: 'lumiq', voteAmount: '0', additionalAllocationPercent: '10' },
    { slug: 'nuvik', outcome: { returned: '150', tokens: '0' } },
    { slug: 'korvex-token', outcome: { spent: '100', tokens: '5' } },
  ]);
});

test('a vote that breaks a rule moves nothing', async () => {
  const { ann, control, records, signIn, vote } = await start('450');
  await vote('300');
  for (const amount of ['9.99', '10.255', '200.01', '150.01', '-10', '1e2']) {
    expect([amount, (await vote(amount)).status]).toEqual([amount, 422]);
  }
  expect((await ann.post('/v2/launchpad/projects/orvane/vote?amount=10')).status).toBe(409);
  const bob = await signIn('bob@korvex.test', { main: { USDT: '100' } });
  expect((await bob.post(`${PROJECT}/vote?amount=10`)).status).toBe(403);
  expect(String(ann.balance('USDT'))).toBe('150');

  await control('launchpad-ban', { email: 'ann@korvex.test', slug: 'lumiq' });
  expect((await vote('10')).status).toBe(403);
  expect(String(ann.balance('USDT'))).toBe('450');
  expect(records()).toEqual(['banned 300 300']);
});

test('a vote ties the level’s KXT until it is cancelled, once', async () => {
  const { ann, vote } = await start();
  const unhold = (amount: string) =>
    ann.post('/v2/kxt/unhold-requests', { amount, instantlyUnhold: false });
  await vote('500');
  expect((await vote('10')).status).toBe(422);
  expect((await ann.get('/v2/kxt/balances')).data.launchpad.amount).toBe('50');
  expect((await unhold('11')).status).toBe(422);

  await ann.post(`${PROJECT}/cancel-vote`);
  expect((await ann.post(`${PROJECT}/cancel-vote`)).status).toBe(409);
  expect(String(ann.balance('USDT'))).toBe('1000');
  expect((await unhold('60')).status).toBe(200);
});

test('votes add up, a share of them is spent, and one jump of the clock pays every release', async () => {
  const { ann, control, exchange, records, vote } = await start();
  await ann.post(`${PROJECT}/subscribe`);
  await vote('100');
  await vote('233.33');
  await control('clock', { advance: 70 * DAY });

  // 333.33 × 100,000 ÷ 124,933.33 = 266.806…
  expect(records()).toEqual(['closed 333.33 66.53']);
  expect(String(ann.balance('USDT'))).toBe('733.2');
  const releases = exchange.ledger.entries(ann.account).filter(({ ticker }) => ticker === 'LUMQ');
  expect(releases.map(({ amount }) => amount.toFixed())).toEqual(['213.44', '426.88', '426.88']);
  expect(exchange.inbox.of(ann.account).filter(({ title }) => title === 'Lumiq')).toHaveLength(3);
});

test('short of the goal the project fails and all returns', async () => {
  const { ann, control, records, vote } = await start();
  await vote('400');
  await control('launchpad-votes', { slug: 'lumiq', votes: '99599.99' });
  await control('launchpad-dates', { slug: 'lumiq', endsIn: -HOUR });
  expect((await ann.get(PROJECT)).data.status).toBe('failed');
  expect(String(ann.balance('USDT'))).toBe('1000');
  expect(records()).toEqual(['canceled 400 400']);
});
