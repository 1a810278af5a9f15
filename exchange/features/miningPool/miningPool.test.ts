/** @jest-environment node */
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';
import { CONFIRMATION_TIME } from './Pool';

const ACCOUNTS = '/v2/mining-pool/accounts';
const STEADY = `${ACCOUNTS}/steadyfarm`;
const MINER = 'miner@korvex.test';
const ADDRESS = '1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2';

// The seeded miner runs four rigs of 250 TH/s. At 0.0000005096 BTC per TH/s a day's 1000 TH/s earn
// 0.0005096, so three days add 0.0015288 to 0.015288. One jump over three midnights must pay three
// times.
test('each day is paid once, by its mean on the chart, also across a jump of the clock', async () => {
  const { control, me, signIn } = await testExchangeStart(MINER);
  expect(me.balance('BTC')).toBe('0.015288');
  await control('clock', { advance: 3 * DAY });
  expect(me.balance('BTC')).toBe('0.0168168');

  const demo = await signIn('demo@korvex.test');
  const [reward] = (await demo.get(`${ACCOUNTS}/northfarm/rewards`)).data;
  const { performance } = (
    await demo.get(`${ACCOUNTS}/northfarm/workers/performance?timeFrame=24h`)
  ).data;
  // The last point is the day still running, so the newest reward belongs to the one before it.
  // The chart is in H/s: dividing by 1e12 gives TH/s, and the pay is cut, not rounded, to 8
  // places.
  const earned = new Decimal(performance.at(-2).hashrate).div(1e12).times('0.0000005096');
  expect(reward.amount).toBe(earned.toDecimalPlaces(8, Decimal.ROUND_DOWN).toFixed());
});

// Two blocks are found with the same worker at work, and one of them is orphaned before its
// confirmation time is over. The pair shows that the outcome of a block decides the pay, not the
// work done.
test('a share of a block is paid when the block is confirmed, and never when it is orphaned', async () => {
  const { control, signIn } = await testExchangeStart();
  let ann = await signIn('ann@korvex.test', { main: {} });
  await ann.post(ACCOUNTS, { name: 'ann1' });
  await ann.post(`${ACCOUNTS}/ann1/reward-currency`, { currency: 'USDT' });
  await control('pool-workers', { email: 'ann@korvex.test', hashrate: 90_000 });
  const kept = await control('pool-block', {});
  const lost = await control('pool-block', {});
  await control('pool-orphan', lost);
  // Neither block has paid yet: the kept one still waits for its confirmation.
  expect(ann.balance('USDT')).toBe('0');

  await control('clock', { advance: CONFIRMATION_TIME });
  ann = await signIn('ann@korvex.test');
  const rewards: { amount: string; block: number }[] = (await ann.get(`${ACCOUNTS}/ann1/rewards`))
    .data;
  const shareOf = ({ height }: { height: number }) => rewards.find(({ block }) => block === height);
  // The lost share stays in the list as canceled instead of disappearing.
  expect(shareOf(lost)).toMatchObject({ status: 'canceled' });
  // The reward is compared with the whole balance, which proves both that the kept block paid once
  // and that the lost one added nothing.
  expect(shareOf(kept)).toMatchObject({ amount: ann.balance('USDT'), status: 'successful' });
});

test('an outside address needs a right checksum, BTC and the second factor, and then holds the currency', async () => {
  const { me } = await testExchangeStart(MINER);
  // `codes` is empty by default, so a call without it shows how far an address gets before the
  // second factor is asked for.
  const send = (address: string, codes = {}) =>
    me.post(`${STEADY}/payout-destination`, { address, destination: 'external_address', ...codes });
  const currencySet = (currency: string) => me.post(`${STEADY}/reward-currency`, { currency });
  // One changed character at the end is enough to break the checksum.
  expect((await send(ADDRESS.replace('N2', 'N3'))).errors.address).toBeDefined();
  expect((await send('mipcBbFg9gMiCh81Kj8tqqdgoZub1ZJRfn')).errors.address).toBeDefined();
  // The error has moved from `address` to `totp`: the address itself is accepted now.
  expect((await send(ADDRESS)).errors.totp).toBeDefined();
  // With USDT as the reward currency the same request gets 409, so the outside address depends on
  // BTC even before codes are given.
  await currencySet('USDT');
  expect((await send(ADDRESS)).status).toBe(409);
  await currencySet('BTC');
  expect((await send(ADDRESS, await me.codes())).data.externalAddress).toBe(ADDRESS);
  // The rule also holds the other way round: while rewards go to an outside address, the currency
  // cannot leave BTC.
  expect((await currencySet('USDT')).status).toBe(409);
});

test('accounts keep to their rules and answer only their owner', async () => {
  const { me } = await testExchangeStart();
  // `summary` is also a fixed path under the accounts, and `steadyfarm` belongs to another user,
  // so names are unique across the whole pool.
  for (const name of ['ab', 'Farm', 'summary', 'steadyfarm'])
    expect((await me.post(ACCOUNTS, { name })).errors.name).toBeDefined();
  // A bad referral code stops the creation altogether, which is why the name `one` is still free
  // in the next step.
  expect(
    (await me.post(ACCOUNTS, { name: 'one', referralCode: 'x' })).errors.referralCode,
  ).toBeDefined();
  const statuses = [];
  // The user already owns two seeded accounts. Three more make five, and the next is refused.
  for (const name of ['one', 'two', 'three', 'four'])
    statuses.push((await me.post(ACCOUNTS, { name })).status);
  expect(statuses).toEqual([200, 200, 200, 409]);
  expect((await me.delete(`${ACCOUNTS}/northfarm`)).status).toBe(409);
  expect((await me.post(`${ACCOUNTS}/one/scheme`, { payoutScheme: 'fpps' })).status).toBe(403);
  // Another user's account answers 404, just like one that does not exist, so the reply does not
  // tell that the name is taken.
  for (const rest of ['workers', 'rewards/export', 'watcher-links'])
    expect((await me.get(`${STEADY}/${rest}`)).status).toBe(404);
});

test('a link opens only its accounts and rights, until it ends', async () => {
  const { control, guest, me } = await testExchangeStart();
  const fields = { accountNames: ['garage'], name: 'Crew', permissions: ['workers'] };
  const own = `${ACCOUNTS}/garage/watcher-links`;
  const { data: link } = await me.post(own, { ...fields, validFor: '24h' });
  const statusOf = async (rest: string) =>
    (await guest.get(`/v2/mining-pool/watcher-links/${link.externalId}/${rest}`)).status;
  expect(await statusOf('workers?accountName=garage')).toBe(200);
  // Each request fails for its own reason: an account outside the link, a right the link lacks,
  // the same right for the export, and the summary, which needs `dashboard`. All give 403, because
  // the link itself is open.
  for (const rest of [
    'workers?accountName=northfarm',
    'rewards?accountName=garage',
    'rewards/export',
    'summary',
  ])
    expect(await statusOf(rest)).toBe(403);
  // Saved without `validFor`, the link keeps its end instead of getting a new day.
  expect((await me.post(`${own}/${link.externalId}`, fields)).data.validTo).toBe(link.validTo);
  // After a full day the end is no longer ahead of the clock, and the answer turns from 200 to
  // 404.
  await control('clock', { advance: DAY });
  expect(await statusOf('workers?accountName=garage')).toBe(404);
});
