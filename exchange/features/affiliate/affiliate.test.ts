/** @jest-environment node */
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { Invitations } from '../../engine/invitations';
import { testExchangeStart } from '../../testExchange';

/**
 * The routes under test hang from this path, and a campaign's own path adds its external id.
 */
const CAMPAIGNS = '/v2/affiliate/campaigns';
/**
 * Bonus and discount are shares of the fee and add up to 0.4; the refused splits further down
 * either miss that sum or reach it with a share that is out of bounds.
 */
const TERMS = { name: 'Spring', bonus: '0.3', discount: '0.1', duration: '1M', isAnonymous: false };

/** A new affiliate with one campaign, and a user who has yet to join it. */
async function campaignStart() {
  // The order matters: the affiliate is admitted before creating the campaign, and the user
  // doesn't join here, so that each test can choose when and how that happens.
  const tools = await testExchangeStart();
  const ann = await tools.signIn('ann@korvex.test', {});
  const bob = await tools.signIn('bob@korvex.test', { spot: { USDT: '5000' } });
  await tools.control('affiliate-admit', { email: 'ann@korvex.test' });
  const { data: campaign } = await ann.post(CAMPAIGNS, TERMS);
  // The false is sent explicitly, because the route takes anything but false, a missing value
  // included, as a wish to stay anonymous.
  const join = (code = campaign.code, isAnonymous = false) =>
    bob.post('/v2/affiliate/join', { code, isAnonymous });
  // Books volume straight into the rewards without an order: 10000 makes a fee of 10, and nothing
  // is bought or sold.
  const trade = (volume: string) =>
    tools.control('invited-volume', { email: 'bob@korvex.test', volume });
  // Moving the clock is what gets rewards paid, since they wait for the midnight after the fill.
  const days = (count: number) => tools.control('clock', { advance: count * DAY });
  return {
    ...tools,
    ann,
    bob,
    campaign,
    path: `${CAMPAIGNS}/${campaign.externalId}`,
    join,
    trade,
    days,
  };
}

// A spot buy pays its fee in the stock, so both shares must arrive in BTC although the order was
// given in USDT.
test('both get their share of a fill’s fee at midnight, once, in the fee’s currency', async () => {
  const { ann, bob, days, exchange, join } = await campaignStart();
  await join();
  await bob.post('/v2/trade/spot/market', { market: 'BTC_USDT', side: 2, amount: '1000' });
  // Reads the fee from the fill itself, so that the expected shares don't depend on the market's
  // price.
  const { fee } = exchange.trading.finished.findLast(({ account }) => account === bob.account)!;
  expect(ann.balance('BTC')).toBe('0');

  // Three midnights pass but only the first has something to pay; a reward that was paid again
  // would show as a larger balance and a second payment.
  await days(3);
  // Rounds to eight places, as the credited amounts are expected to be.
  const share = (part: string) => fee.times(part).toDecimalPlaces(8).toFixed();
  expect([ann.balance('BTC'), bob.balance('BTC')]).toEqual([share('0.3'), share('0.1')]);
  const { data: payments } = await ann.get('/v2/affiliate/payments');
  expect(payments).toMatchObject([{ transactions: [{ currency: 'BTC', amount: share('0.3') }] }]);
  // The answer is in seconds, so a remainder of zero by 86,400 means exactly midnight UTC.
  expect(payments[0].createdAt % 86_400).toBe(0);
  // The total is in the stable coin: a fee worth about 1 on 1000 USDT, times 0.3. One digit of
  // precision leaves room for the fill's price and rounding.
  expect(Number(payments[0].total)).toBeCloseTo(0.3, 1);
});

// Leaving for another partner and returning must pick up the old invitation with its old start, or
// the user could renew the discount at will.
test('the discount ends with its duration, and coming back doesn’t renew it', async () => {
  const { ann, bob, days, join, trade } = await campaignStart();
  await join();
  // The campaign's duration is 1M, so 31 days are enough to use it up.
  await days(31);
  await join('cryptoanna');
  await join();
  expect((await bob.get('/v2/affiliate/has-discount')).data).toBe(false);
  await trade('10000');
  await days(1);
  // The fee is 10 and the bonus 0.3 of it, which makes 3. The user's spot funds don't show in this
  // balance, so 0 means that no discount was credited.
  expect([ann.balance('USDT'), bob.balance('USDT')]).toEqual(['3', '0']);
  // One entry, although the user joined twice: the return has not made a second invited user.
  expect((await ann.get('/v2/affiliate/users')).data).toHaveLength(1);
});

// The fee on 5,000,000 is 5000, and 0.3 of it gives the 1500. The volume is enough for a higher
// level, yet the profile still shows the first one on the same day.
test('a new level comes at midnight, and what it adds goes to the affiliate', async () => {
  const { ann, days, join, path, trade } = await campaignStart();
  await join();
  await trade('5000000');
  expect((await ann.get('/v2/affiliate')).data).toMatchObject({
    level: { position: 1 },
    nextPayout: { amount: '1500' },
  });
  await days(1);
  // The affiliate's share grows by 0.05 while the user's discount stays at what the campaign
  // offered.
  expect((await ann.get(path)).data).toMatchObject({ bonus: '0.35', discount: '0.1' });
});

// Both cases share a fee of 10, so 4 stands for the default 40 percent and 4.5 for the 45 percent
// that the KXT holding brings.
test.each([
  ['40%', {}, '4'],
  ['the holder’s rate', { hold: { KXT: '1000' } }, '4.5'],
])('a referral earns %s', async (_name, balances, earned) => {
  const { control, exchange, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', balances);
  const bob = await signIn('bob@korvex.test', {});
  const { code } = (await ann.get('/v2/referral')).data;
  // Signs up by a plain user's code, so the invitation has no campaign and the inviter's own
  // referral rate applies.
  exchange.product(Invitations).signUp(bob.account, code);
  await control('invited-volume', { email: 'bob@korvex.test', volume: '10000' });
  await control('clock', { advance: DAY });
  // The deposit's type sets a referral's reward apart from an affiliate's, which is paid by the
  // same midnight run.
  expect(exchange.deposits.of(ann.account)[0]).toMatchObject({ type: 'referralReward' });
  // A referral gives the invited user nothing back, hence the 0.
  expect([ann.balance('USDT'), bob.balance('USDT')]).toEqual([earned, '0']);
});

// An affiliate's referral code leads to a campaign, so the fee of 10 pays 3 and not the 4 that a
// plain referral would pay.
test('the share that an affiliate’s referral link promises is the one that it pays', async () => {
  const { ann, bob, days, exchange, trade } = await campaignStart();
  exchange.product(Invitations).signUp(bob.account, (await ann.get('/v2/referral')).data.code);
  expect((await ann.get('/v2/settings/referral')).data.rate).toBe('0.3');
  await trade('10000');
  await days(1);
  expect(ann.balance('USDT')).toBe('3');
});

test('a join refuses one’s own, a paused, an unknown and a friend’s code', async () => {
  const { ann, campaign, join, path } = await campaignStart();
  // Tried before the pause, so that the refusal can only be about the code being one's own.
  const own = await ann.post('/v2/affiliate/join', { code: campaign.code });
  await ann.post(`${path}/pause`, {});
  // The answers are awaited one after the other, and their order must match that of the patterns
  // below.
  const refusals = [own, await join(), await join('nobody'), await join('ALEX24')];
  expect(refusals.map(({ errors }) => errors.code[0])).toEqual(
    [/own/, /paused/, /not exist/, /referral/].map((words) => expect.stringMatching(words)),
  );
});

// Each case names the field that must carry the error, next to the change that makes the terms
// invalid.
test('a split must be the level’s', async () => {
  const { ann } = await campaignStart();
  // 0.35 with the usual 0.1 adds up to 0.45, which is too much. The two discount cases do reach
  // 0.4, and are refused for the discount itself.
  for (const [field, change] of [
    ['bonus', { bonus: '0.35' }],
    ['discount', { bonus: '0.1', discount: '0.3' }],
    ['discount', { bonus: '0.5', discount: '-0.1' }],
    ['duration', { duration: '12M' }],
    ['name', { name: ' ' }],
  ] as const) {
    expect((await ann.post(CAMPAIGNS, { ...TERMS, ...change })).errors).toHaveProperty(field);
  }
});

test('what may be done to a campaign depends on its type, its users and who asks', async () => {
  const { ann, bob, join, path } = await campaignStart();
  // Tries all four actions for real and returns the names of those that answered 200. Removal
  // comes last, because nothing could be tried on a campaign that is gone; renames and pauses that
  // succeed stay in force.
  const allowed = async (browser: typeof ann, at: string) => {
    const answers = {
      edit: await browser.post(at, { duration: '2M' }),
      rename: await browser.patch(at, { name: 'Autumn' }),
      pause: await browser.post(`${at}/pause`, {}),
      remove: await browser.delete(at),
    };
    return Object.entries(answers).flatMap(([name, { status }]) => (status === 200 ? name : []));
  };
  // Has the same terms as the first campaign but gets no users, so any difference in what is
  // allowed comes from its users.
  const unused = (await ann.post(CAMPAIGNS, TERMS)).data;
  await join();
  const { data: all } = await ann.get(CAMPAIGNS);
  // Looks up by type the campaigns that the test didn't create itself.
  const ofType = (wanted: string) =>
    `${CAMPAIGNS}/${all.find(({ type }: { type: string }) => type === wanted).externalId}`;

  expect(await allowed(bob, path)).toEqual([]);
  // Once somebody has joined, neither the terms nor the existence of a campaign may change, but
  // its name and its pause may.
  expect(await allowed(ann, path)).toEqual(['rename', 'pause']);
  expect(await allowed(ann, `${CAMPAIGNS}/${unused.externalId}`)).toHaveLength(4);
  // The primary campaign can be edited but neither paused nor removed, and the referral one can't
  // be touched at all.
  expect(await allowed(ann, ofType('primary'))).toEqual(['edit', 'rename']);
  expect(await allowed(ann, ofType('referral'))).toEqual([]);
});

// The status is worked out anew for each answer, so the test drives it forward by acting as the
// user and then reading the list again.
test('an anonymous user is neither named nor found, and the status follows what they do', async () => {
  const { ann, bob, campaign, control, days, join, trade } = await campaignStart();
  const users = async (query = '') => (await ann.get(`/v2/affiliate/users${query}`)).data;
  await join(campaign.code, true);
  expect(await users()).toMatchObject([{ nickname: null, tag: null, status: 2 }]);
  // The search runs on the record, where the nickname is already null, so a correct guess finds
  // nothing.
  expect(await users('?nickname=bob')).toEqual([]);
  await bob.patch('/v2/affiliate/toggle-anonymity', {});
  expect(await users('?nickname=bob')).toHaveLength(1);

  await control('deposit', { email: 'bob@korvex.test', ticker: 'USDT', amount: '100' });
  await days(1);
  expect(await users()).toMatchObject([{ status: 3 }]);
  await trade('100');
  expect(await users()).toMatchObject([{ status: 4 }]);
  // Joining another partner ends this invitation, and an ended one counts as inactive however
  // recent its last trade is.
  await join('cryptoanna');
  expect(await users()).toMatchObject([{ status: 5 }]);
});

test('the seeded figures add up, and the seeded codes keep their offers', async () => {
  const { exchange, guest, me, signIn } = await testExchangeStart('affiliate@korvex.test');
  const { data: profile } = await me.get('/v2/affiliate');
  expect(profile).toMatchObject({ invitedCount: 60, level: { position: 1 } });
  const sum = (rows: Record<string, string>[], field: string) =>
    Decimal.sum(...rows.map((row) => row[field]!)).toNumber();
  const { data: payments } = await me.get('/v2/affiliate/payments?limit=100');
  // Rounded up because the period's end is exclusive and must be a whole number: rounding down
  // could cut off the current second.
  const to = Math.ceil(exchange.clock.seconds());
  const { data: days } = await me.get(
    `/v2/affiliate/stats-history?from=${to - 90 * 86_400}&to=${to}`,
  );
  // A period of exactly 90 days gives 90 rows, since the hour that is allowed for the clock change
  // only matters beyond whole days.
  expect([payments.length, days.length]).toEqual([25, 90]);
  expect(sum(payments, 'total')).toBeCloseTo(Number(profile.earned), 5);
  // Payments and daily figures come by different paths, so both are held against the profile. Five
  // digits suffice, as each text is rounded on its own.
  expect(sum(days, 'earn')).toBeCloseTo(Number(profile.earned), 5);

  expect((await (await signIn()).get('/v2/referral')).data.count.total).toBe(25);
  const offer = { name: 'Crypto Anna', feeDiscount: '20', discountDays: 30 };
  const check = (code: string) => guest.get(`/v2/validate-referral-code?referralCode=${code}`);
  expect((await check('ANNA2026')).data.affiliateCode).toEqual(offer);
  // The code is known but belongs to no affiliate, so the answer has a null offer, while an
  // unknown code gives a 404.
  expect((await check('MARTA7')).data.affiliateCode).toBeNull();
  expect((await check('KV999999')).status).toBe(404);
});
