/** @jest-environment node */
import type { Decimal } from '../engine/decimal';
import { testExchangeStart } from '../testExchange';
import { collateralLimits } from './balanceTransfer';

/**
 * `withBorrow` is left out where no loan is wanted; the route takes nothing but 1 for a yes.
 */
const PATH = '/v2/balances/transfer';

test('a transfer that is refused moves and borrows nothing', async () => {
  const { exchange, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', {
    main: { EUR: '10', USDT: '10', USDT_BONUS: '10' },
    margin: { USDT: '100' },
  });
  // Counted after the sign-in, so that the entries which fund the account don't matter. The same
  // count at the end proves that no refused row wrote to the ledger.
  const entries = exchange.ledger.entries(ann.account).length;
  const usual = { amount: '1', from: 'main', ticker: 'USDT', to: 'spot' };
  // Each row changes `usual` in the fields it names and tells under which field the error must
  // come. In the last row the 100 USDT are the whole collateral: without them nothing is left to
  // back a loan, so even 101 is too much.
  for (const [field, change] of [
    ['amount', { amount: '10.00000001' }],
    ['amount', { amount: '-1' }],
    ['from', { from: 'earn' }],
    ['ticker', { ticker: 'USDT_BONUS' }],
    ['to', { ticker: 'EUR', to: 'margin' }],
    ['to', { from: 'margin', ticker: 'USDC', to: 'margin', withBorrow: 1 }],
    ['amount', { from: 'margin', ticker: 'USDC' }],
    ['amount', { from: 'margin', ticker: 'KXT', withBorrow: 1 }],
    ['amount', { amount: '101', from: 'margin', withBorrow: 1 }],
  ] as const) {
    const answer = await ann.post(PATH, { ...usual, ...change });
    // The change stands on both sides so that a failure shows which row it was.
    expect([change, Object.keys(answer.errors ?? {})]).toEqual([change, [field]]);
  }
  expect(exchange.ledger.entries(ann.account)).toHaveLength(entries);
});

test('only what is lacking is borrowed, and what covers the debt stays', async () => {
  const { exchange, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', { margin: { USDC: '1000', USDT: '100' } });
  const out = (ticker: string, amount: string, withBorrow?: 1) =>
    ann.post(PATH, { amount, from: 'margin', ticker, to: 'main', withBorrow });
  const debt = () => exchange.ledger.holding(ann.account, 'margin', 'USDT').borrowed.toFixed();

  // The 100 available cover the 40, so no loan is opened although one is allowed.
  await out('USDT', '40', 1);
  expect(debt()).toBe('0');
  // 60 are left, so 460 − 60 = 400 are borrowed, and main has 40 + 460 = 500.
  await out('USDT', '460', 1);
  expect([ann.balance('USDT'), ann.balance('USDT', 'margin'), debt()]).toEqual(['500', '0', '400']);

  // The debt and a quarter more take 505 USDC, which count by 0.99.
  expect((await out('USDC', '497')).status).toBe(422);
  // 400 × 1.25 / 0.99 is about 505.05, which leaves some 494.95 of the 1000 free to go: 497 is
  // over it, 493 under.
  expect((await out('USDC', '493')).status).toBe(200);
});

test('the margin of a position stays in the collateral', async () => {
  const { exchange, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', { margin: { USDT: '1000' } });
  await ann.post('/v2/trade/futures/market', { market: 'BTC_PERP', side: 2, amount: '0.01' });
  const { margin } = exchange.trading.collateral.state(ann.account);
  const usdt = exchange.currencies.find(({ ticker }) => ticker === 'USDT')!;
  const { own } = collateralLimits(ann.account, exchange)(usdt);
  expect(own.plus(margin).toNumber()).toBeLessThan(1001);
  expect(margin.toNumber()).toBeGreaterThan(10);

  const out = (amount: Decimal | string) =>
    ann.post(PATH, { amount, from: 'margin', ticker: 'USDT', to: 'spot' });
  // The available balance still includes what backs the position, so all of it can't leave.
  expect((await out(ann.balance('USDT', 'margin'))).status).toBe(422);
  // The route works the limit out anew, and it may differ a little from the `own` read above: 5
  // USDT less leaves room for that.
  expect((await out(own.minus(5))).status).toBe(200);
});
