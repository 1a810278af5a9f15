/** @jest-environment node */

import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';
import { ESTIMATE_LIFETIME, ISSUE_TIME, REQUEST_LIFETIME } from './GiftCards';

/**
 * A valid order to start from: 30 is one of Questhollow's fixed values, and the brand is sold in
 * the US.
 */
const ORDER = { slug: 'questhollow', country: 'US', amount: '30', asset: 'USDT' };

/**
 * Starts an exchange, asks for one estimate and returns helpers bound to it. The changes replace
 * single fields of ORDER.
 */
async function priced(changes = {}) {
  const started = await testExchangeStart('totp@korvex.test');
  const { control, me } = started;
  const { data: estimate } = await me.post('/v2/gift-card/estimate', { ...ORDER, ...changes });
  return {
    ...started,
    estimate,
    // Another account can be passed in, to try an estimate that isn't its own.
    create: (who = me) =>
      who.post('/v2/gift-card/create', { country: 'US', estimationId: estimate.estimationId }),
    confirm: async (request: object) =>
      (await me.post('/v2/gift-card/confirm', { ...request, ...(await me.codes()) })).status,
    // Moves the clock to the time of issue, then reads the purchase by its id, since the plain
    // list carries no code.
    issued: async ({ requestId }: { requestId: string }) => {
      await control('clock', { advance: ISSUE_TIME });
      return (await me.get(`/v2/gift-card/history?requestId=${requestId}`)).data[0];
    },
  };
}

test('an estimate serves one purchase of its account', async () => {
  const { confirm, create, estimate, exchange, issued, me, signIn } = await priced();
  // 29.4 is the face value of 30 less 2 percent.
  expect(estimate.amount).toBe(new Decimal(exchange.markets.rate('USD')).times('29.4').toFixed());
  const other = await signIn();
  expect((await create(other)).status).toBe(404);
  // One estimate may give several requests; what it allows only once is the payment.
  const [first, second] = [(await create()).data, (await create()).data];
  // Confirming without codes is refused but leaves the request payable, as the 200 below shows.
  expect((await me.post('/v2/gift-card/confirm', first)).status).toBe(422);
  // The calls run one after another: the first pays, the second repeats the same request, and the
  // third tries the other request of the used estimate.
  expect([await confirm(first), await confirm(first), await confirm(second)]).toEqual([
    200, 409, 409,
  ]);
  expect(await issued(first)).toMatchObject({ status: 'success', code: expect.any(String) });
  // Exactly one price has left the starting 1000.
  expect(me.balance('USDT')).toBe(new Decimal(1000).minus(estimate.amount).toFixed());
  expect((await me.get('/v2/gift-card/history')).data).toEqual([
    expect.not.objectContaining({ code: expect.anything() }),
  ]);
  expect((await other.get(`/v2/gift-card/history?requestId=${first.requestId}`)).data).toEqual([]);
});

test('a price and a request both lapse', async () => {
  const { confirm, control, create, me } = await priced();
  const { data: request } = await create();
  await control('clock', { advance: ESTIMATE_LIFETIME });
  expect((await create()).status).toBe(410);
  // The request was made before the estimate lapsed and has a lifetime of its own, so the clock
  // moves on again before it is confirmed.
  await control('clock', { advance: REQUEST_LIFETIME });
  expect([await confirm(request), me.balance('USDT')]).toEqual([410, '1000']);
});

test('a card that fails is refunded', async () => {
  const { confirm, control, create, issued, me } = await priced();
  // The mark applies to the account's next card, so it is set before the purchase. The money comes
  // back once the time of issue has passed.
  await control('gift-card-fail', { email: me.account.email });
  const { data: request } = await create();
  await confirm(request);
  expect([(await issued(request)).status, me.balance('USDT')]).toEqual(['failed', '1000']);
});

// The first item names the field that the error must be filed under. 31 is missing from the fixed
// values, 100.01 is just above the range of 5 to 100, and Questhollow isn't sold in DE.
test.each([
  ['amount', { amount: '31' }],
  ['amount', { slug: 'lootlark', amount: '100.01' }],
  ['country', { country: 'DE' }],
  ['asset', { asset: 'USDT_BONUS' }],
])('there is no price with a wrong %s: %j', async (field, changes) => {
  const { me } = await testExchangeStart();
  expect((await me.post('/v2/gift-card/estimate', { ...ORDER, ...changes })).errors).toHaveProperty(
    field,
  );
});
