/** @jest-environment node */
import { DAY, HOUR, MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';

const FIXED = '/v2/smart/fixed-plans';
const FLEX = '/v2/smart/flex-plans/investments';

/**
 * Starts a fresh exchange and signs in an account with money on main. `open` puts 1000 into
 * usdt-90 unless `body` overrides a field, and `advance` moves the exchange's clock on by
 * milliseconds.
 */
async function saver() {
  const started = await testExchangeStart();
  const email = 'saver@korvex.test';
  const ann = await started.signIn(email, { main: { USDT: '5000', USDC: '1000' } });
  const open = (body: object = {}) =>
    ann.post('/v2/smart/invest', { id: 'usdt-90', amount: '1000', rateBandVersion: 1, ...body });
  const advance = (advance: number) => started.control('clock', { advance });
  return { ...started, advance, ann, email, open };
}

const PERIODIC = { periodicPayouts: true, periodicTermsVersion: 1 };

test('the demo account’s earn wallet is exactly its running plans', async () => {
  const { me } = await testExchangeStart();
  // 1500 is 900 + 600, the two running investments. The seeded 400 has already run out its 30
  // days.
  expect([me.balance('USDT', 'earn'), me.balance('ETH', 'earn')]).toEqual(['1500', '0.5']);
  // The 600 was opened 71 days ago, so 2 of its 12 instalments are paid.
  expect((await me.get(`${FIXED}/investments`)).data).toMatchObject([
    { amount: '900', rateBands: [{ allocatedAmount: '500', percent: '13.65' }, {}, {}] },
    { amount: '600', periodic: { paidCount: 2, payoutsCount: 12 } },
  ]);
  // 72 hourly accruals are three full days. They stay under the limit of 100, so the page cuts
  // none off.
  expect((await me.get(`${FLEX}/ETH/hourly-accruals?limit=100`)).data).toHaveLength(72);
});

test.each([
  ['at the end', {}],
  ['in instalments', PERIODIC],
])('the forecast over three bands is paid to the last digit, %s', async (_, options) => {
  const { advance, ann, open } = await saver();
  const body = { amount: '4000', ...options };
  // (1000 × 12 % + 2000 × 8 % + 1000 × 5 %) × 90 ÷ 365
  const { data } = await ann.post(`${FIXED}/investments/usdt-90/calculate-profit`, body);
  // The bands bring 120 + 160 + 50 = 330 a year, and 330 ÷ 4000 = 0.0825 is the blended rate.
  expect(data).toMatchObject({ profit: '81.36986301', blendedApr: '0.0825' });
  await open(body);
  // Far beyond the 90 days, so a second payment would show in the balance.
  await advance(200 * DAY);
  expect((await ann.get(`${FIXED}/investments`)).data).toEqual([]);
  expect([ann.balance('USDT'), ann.balance('USDT', 'earn')]).toEqual(['5081.36986301', '0']);
});

test('an opening that breaks a rule moves nothing', async () => {
  const { ann, control, open } = await saver();
  // Gives just the names of the refused fields, or an empty list when the answer has no errors.
  const refused = async (body: object) => Object.keys((await open(body)).errors ?? {});
  expect(await refused({ amount: '49.99' })).toEqual(['amount']);
  expect(await refused({ amount: '5000.01' })).toEqual(['amount']);
  expect(await refused({ id: 'usdt-30', ...PERIODIC })).toEqual(['periodicPayouts']);
  // Raises the terms version from 1 to 2, so the 1 in PERIODIC is out of date.
  await control('earn-version', { planId: 'usdt-90', of: 'terms' });
  expect(await refused(PERIODIC)).toEqual(['periodicTermsVersion']);
  await control('earn-version', { planId: 'usdt-90', of: 'bands' });
  // The outdated terms don't matter without instalments, so the bands are the one thing refused.
  expect(await refused({})).toEqual(['rateBandVersion']);
  expect(ann.balance('USDT')).toBe('5000');
  // The refused tries left nothing behind, so the first valid opening works. The second meets the
  // investment now running in the plan.
  expect((await open({ rateBandVersion: 2 })).status).toBe(200);
  expect((await open({ rateBandVersion: 2 })).status).toBe(409);
});

// Day 29 is before the first checkpoint and brings nothing. 1000 × 3 % × 30 ÷ 365 is 2.46575342,
// and 9.86301369 is what 6 % over 60 days gives, cut to 8 decimals. Day 89 brings no more than
// that.
test.each([
  [29 * DAY, '5000'],
  [30 * DAY, '5002.46575342'],
  [89 * DAY, '5009.86301369'],
])('closing after %d ms brings the last checkpoint’s interest, once', async (age, balance) => {
  const { advance, ann, me, open } = await saver();
  const { id } = (await open()).data;
  await advance(age);
  // Another account gets 404, as for an id that doesn't exist, and the investment stays open for
  // its owner.
  expect((await me.post(`${FIXED}/investments/close`, { id })).status).toBe(404);
  expect((await ann.post(`${FIXED}/investments/close`, { id })).status).toBe(200);
  // In the case of 89 days this passes the end of the term, which must not pay the closed
  // investment again.
  await advance(2 * DAY);
  expect((await ann.post(`${FIXED}/investments/close`, { id })).status).toBe(409);
  expect(ann.balance('USDT')).toBe(balance);
});

test('the history tells of an investment to its owner, with a percent that gives its interest', async () => {
  const { advance, ann, me, open } = await saver();
  const { id } = (await open({ amount: '4000' })).data;
  await open({ id: 'usdc-30' });
  await advance(90 * DAY);
  // Searches by the id, so the USDC investment opened alongside stays out.
  const path = `/v2/history/investments?limit=1&offset=0&value=${id}`;
  const [record] = (await ann.get(path)).data;
  expect(record).toMatchObject({ id, status: 'closed', result: 'completed' });
  // The percent covers the whole term and is not a yearly rate: 81.36986301 ÷ 4000 × 100 =
  // 2.03424657525.
  const interest = new Decimal(record.openedAmount).times(record.plan.interestRate).div(100);
  expect(interest.toDecimalPlaces(8).toFixed()).toBe('81.36986301');
  // Someone else's id gives an empty page, not an error.
  expect((await me.get(path)).data).toEqual([]);
  expect((await ann.get(`${FIXED}/investments/history?ticker=USDC`)).data).toHaveLength(1);
});

test('a periodic plan closes only at the figure of the moment', async () => {
  const { advance, ann, open } = await saver();
  const { id } = (await open(PERIODIC)).data;
  // The same opening in a plan without a closing fee, to compare both on the same day.
  const free = (await open({ ...PERIODIC, id: 'usdc-90' })).data.id;
  const preview = async (of = id) =>
    (await ann.get(`${FIXED}/investments/${of}/close-preview`)).data;
  const close = (expectedReturnAmount: string) =>
    ann.post(`${FIXED}/investments/close`, { id, expectedReturnAmount });
  // Nothing is charged before the first instalment has been paid.
  expect(await preview()).toMatchObject({ feeReason: 'no_payout_yet', amountReturned: '1000' });
  await advance(30 * DAY);
  expect(await preview(free)).toMatchObject({ feeReason: 'no_fee', amountReturned: '1000' });
  // The fee is 5 on 1000, so 995 comes back.
  expect(await preview()).toMatchObject({ feeReason: 'applies', amountReturned: '995' });
  // 1000 was the right figure before the fee applied. An outdated figure is refused rather than
  // settled at 995.
  expect(await close('1000')).toMatchObject({
    code: 6,
    errors: { expectedReturnAmount: [expect.any(String)] },
  });
  await advance(15 * DAY);
  // By day 45 the fee has lapsed and the full 1000 comes back again.
  expect(await preview()).toMatchObject({ feeReason: 'waiver_passed', amountReturned: '1000' });
  // 30 + 15 + 45 days less 4 minutes: the term is almost over, and closing is refused even at the
  // right figure.
  await advance(45 * DAY - 4 * MINUTE);
  expect((await close('1000')).status).toBe(409);
});

test('interest is paid in the reward currency, which needs the disclaimer and no lock', async () => {
  const { advance, ann, control, email, open } = await saver();
  const path = `${FIXED}/reward-currency/usdt-90`;
  const choice = { rewardCurrencyTicker: 'BTC', disclaimerAccepted: true };
  await open();
  expect((await ann.post(path, { ...choice, disclaimerAccepted: false })).status).toBe(422);
  // The limits on worth allow this: 1000 × 12 % × 90 ÷ 365 is about 29.59 USDT, between 1 and
  // 50000.
  expect((await ann.post(path, choice)).status).toBe(200);
  await control('earn-reward-lock', { email, planId: 'usdt-90', isLocked: true });
  // The lock stops a new choice but not the payment, which still comes in BTC below.
  expect((await ann.post(path, { ...choice, rewardCurrencyTicker: 'ETH' })).status).toBe(409);
  await advance(90 * DAY);
  await ann.get(`${FIXED}/investments`);
  // The 1000 returns in USDT, and no interest is added to it in that currency.
  expect(ann.balance('USDT')).toBe('5000');
  expect(new Decimal(ann.balance('BTC')).gt(0)).toBe(true);
});

test('a flexible plan pays what has accrued: into the plan, to main, and at the close', async () => {
  const { advance, ann } = await saver();
  const position = async () => (await ann.get(`${FLEX}/history?status=1`)).data[0];
  await ann.post(`${FLEX}/USDT/invest`, { amount: '1000', withReinvest: true });
  // More than 24 hours contain a midnight whatever the hour of the start, so at least one payment
  // has been made.
  await advance(DAY + HOUR);
  const { earned, investedAmount } = await position();
  expect(new Decimal(earned).plus(1000).toFixed()).toBe(investedAmount);
  expect([ann.balance('USDT'), ann.balance('USDT', 'earn')]).toEqual(['4000', investedAmount]);

  await ann.post(`${FLEX}/USDT/auto-reinvest-setting`, { enable: false });
  await advance(DAY);
  // With reinvesting off, this day's interest went to main and the plan's amount stands still.
  expect((await position()).investedAmount).toBe(investedAmount);
  // Little more than 1 would be left, which is under the plan's minimum.
  const { errors } = await ann.post(`${FLEX}/USDT/withdraw`, { amount: '999' });
  expect(Object.keys(errors)).toEqual(['minAmountLeft']);

  await ann.post(`${FLEX}/USDT/close`);
  await advance(DAY);
  const { data } = await ann.get(`${FLEX}/USDT/hourly-accruals?limit=100`);
  const accrued = Decimal.sum(...data.map(({ amount }: { amount: string }) => amount));
  // 25 + 24 hours passed before the close. The day after it adds none, which shows that the timer
  // has stopped.
  expect(data).toHaveLength(49);
  // The newest accrual comes first and covers a full hour at the reinvested amount. A year counts
  // as 8760 hours.
  expect(new Decimal(data[0].rate).times(investedAmount).div(8760).toFixed(12)).toBe(
    new Decimal(data[0].amount).toFixed(12),
  );
  // Each payment carries its leftover digits to the next, so the total paid is the sum of all
  // accruals, cut once to 8 decimals.
  expect(ann.balance('USDT')).toBe(accrued.toDecimalPlaces(8).plus(5000).toFixed());
  expect(ann.balance('USDT', 'earn')).toBe('0');
});

test('plans end with their currency: it brings interest until then, and takes no new ones', async () => {
  const { advance, ann, control, exchange, open } = await saver();
  const inPlan = { id: 'usdc-30', amount: '500' };
  await open(inPlan);
  await ann.post(`${FLEX}/USDC/invest`, { amount: '400', withReinvest: true });
  await advance(10 * DAY);
  // Announced five days ahead: new money is refused at once, while the running plans go on
  // earning.
  await control('delist', { ticker: 'USDC', after: 5 * DAY });
  expect((await ann.post(`${FLEX}/USDC/invest`, { amount: '50' })).status).toBe(409);
  expect((await ann.get(`${FIXED}/USDC/detail`)).data).toEqual([]);
  await advance(6 * DAY);

  const held = () => [ann.balance('USDC', 'earn'), ann.balance('USDC')];
  const [earn, main] = held();
  // The 1000 of the start is back on main with about fifteen days' interest, although the flexible
  // plan was set to reinvest.
  expect([earn, Number(main) > 1002, Number(main) < 1004]).toEqual(['0', true, true]);
  expect(exchange.inbox.of(ann.account).map(({ text }) => text)).toEqual(
    expect.arrayContaining([expect.stringMatching(/^USDC has been delisted/)]),
  );
  // Passes day 30, when the fixed plan would have ended by itself. It must not pay a second time.
  await advance(20 * DAY);
  expect(held()).toEqual([earn, main]);
  expect((await open(inPlan)).status).toBe(409);
});
