/** @jest-environment node */
import type { HistoryBorrow } from '#/features/borrow/core/historyBorrow';
import { envRegionMake } from '#/shared/env/core/envRegionMake';
import { DAY, MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Balances } from '../../engine/seeding';
import { testExchangeStart } from '../../testExchange';
import { CreditLines } from './creditLines';
import { Loans } from './Loans';

const LOANS = '/v2/trade/borrow/positions';
const LINES = '/trading-automation/credit-lines';

/** Ann has borrowed 1 ETH at 2,000 USDT into her main balance. */
async function borrowerStart(balances: Balances = { margin: { USDT: '5000' } }) {
  const started = await testExchangeStart();
  const { control, exchange, signIn } = started;
  await control('price', { ticker: 'ETH', price: '2000' });
  const ann = await signIn('ann@korvex.test', balances);
  // `withBorrow` lets a transfer take more than the balance holds and owe the rest as a loan. The
  // same helper repays: what moves from main to margin goes against the debt first.
  const move = (from: string, to: string, amount: string) =>
    ann.post('/v2/balances/transfer', { amount, from, ticker: 'ETH', to, withBorrow: 1 });
  const { data } = await move('margin', 'main', '1');
  const loans = exchange.product(Loans);
  // Gives a principal and a funding string for each open loan in one flat list, so an empty list
  // means that nothing is owed.
  const owed = () =>
    loans
      .of(ann.account)
      .flatMap((loan) => [loans.principal(loan), loans.funding(loan)].map(String));
  const history = async () => (await ann.get(`${LOANS}/history`)).data;
  return { ...started, ann, history, loans, move, owed, transferId: data.id };
}

test('funding accrues over time, is paid before the principal, and the rest stays', async () => {
  // Her own 1 ETH in main lets Ann repay more than she borrowed, since the funding comes on top of
  // the principal.
  const { ann, control, history, move, owed, transferId } = await borrowerStart({
    main: { ETH: '1' },
    margin: { USDT: '5000' },
  });
  await control('clock', { advance: 10 * DAY });
  // Ten days at 0.000274 a day make 0.00274 ETH. Paying 0.001 leaves 0.00174 of that and doesn't
  // touch the principal.
  const funding = new Decimal(envRegionMake('global', '').borrow.dailyFeeRate).times(10);
  await move('main', 'margin', '0.001');
  expect(owed()).toEqual(['1', funding.minus('0.001').toFixed()]);
  // The first 0.00174 clears the funding, and the other 0.49826 brings the principal down to
  // 0.50174.
  await move('main', 'margin', '0.5');
  expect(owed()).toEqual(['0.50174', '0']);
  // More than is owed: 0.50174 ends the loan and 0.09826 remains as Ann's own collateral.
  await move('main', 'margin', '0.6');
  expect([owed(), ann.balance('ETH', 'margin')]).toEqual([[], '0.09826']);

  // States come newest first. The empty one is the payment of 0.001, which went to funding alone,
  // and the last is the borrowing, whose change is negative.
  expect(await history()).toMatchObject([
    {
      amount: '1',
      paidFunding: '0.00274',
      status: 'Finished',
      states: [{ change: '0.50174' }, { change: '0.49826' }, {}, { change: '-1', transferId }],
    },
  ]);
  // `finishedAt` is in seconds, so both charts start 20 seconds before the loan ended. The loss
  // expected is the whole funding at the price of the day: 0.00274 × 2,000 = 5.48 USDT.
  const from = (await history())[0].finishedAt - 20;
  for (const chart of ['pnl', 'collateral-pnl']) {
    const { pnl } = await ann.get(`/v2/finance/analysis/chart/${chart}?from=${from}`);
    expect(pnl).toBe('-5.48');
  }
});

test('the largest loan on offer outlasts a small move of the price, and no larger one', async () => {
  // At 2,000 USDT, the collateral carries one more ETH.
  const { control, move, owed } = await borrowerStart();
  // A second ETH would bring the debt to 4,200 USDT against 5,000 of collateral, which is refused.
  await control('price', { ticker: 'ETH', price: '2100' });
  expect((await move('margin', 'main', '1')).status).toBe(422);
  // At 2,004 the debt would be 4,008 USDT, slightly above the 4,000 that is the limit at 2,000.
  // The loan still passes, but afterwards not even the smallest further amount does.
  await control('price', { ticker: 'ETH', price: '2004' });
  await move('margin', 'main', '1');
  expect([(await move('margin', 'main', '0.00000001')).status, owed()]).toEqual([422, ['2', '0']]);
});

test('holders of the token pay less', async () => {
  const { exchange, me } = await testExchangeStart();
  // This is 5% below the usual daily rate: 0.000274 × 0.95 = 0.0002603.
  expect(exchange.product(Loans).dailyFee(me.account).toFixed()).toBe('0.0002603');
});

test('a loan costs the minutes for which it was owed, and ends with the debt that was told', async () => {
  const { control, history, move, owed } = await borrowerStart({
    margin: { USDT: '5000' },
    main: { ETH: '0.1' },
  });
  // The fee in ETH for a number of ETH-minutes, which is the amount owed times the minutes it was
  // owed. A day has 1,440 minutes, so 59 of them give 0.000274 × 59 / 1440, or 0.00001123 after
  // rounding to 8 places.
  const fee = (ethMinutes: number) =>
    new Decimal('0.000274').times(ethMinutes).div(1440).toDecimalPlaces(8).toFixed();
  await control('clock', { advance: 59 * MINUTE });
  expect(owed()).toEqual(['1', fee(59)]);
  // Borrowing more must not change what the first 59 minutes cost. The next minute counts for 1.5
  // ETH, which makes 60.5 ETH-minutes together.
  await move('margin', 'main', '0.5');
  await control('clock', { advance: MINUTE });
  expect(owed()).toEqual(['1.5', fee(59 + 1.5)]);

  // The debt is read before three more minutes pass, and that older figure must still end the
  // loan. The paid funding stays at 60.5 ETH-minutes, so the later minutes aren't charged.
  const told = Decimal.sum(...owed()).toFixed();
  await control('clock', { advance: 3 * MINUTE });
  await move('main', 'margin', told);
  expect([owed(), (await history())[0].paidFunding]).toEqual([[], fee(60.5)]);
});

test('the spot balance repays all of a loan or nothing', async () => {
  const { ann, move, owed } = await borrowerStart();
  const repay = () => ann.post(`${LOANS}/spot-close`, { currency: 'ETH' });
  // One unit of the eighth decimal short of the debt: the repayment fails and the loan stays
  // whole, with no part payment.
  await move('main', 'spot', '0.99999999');
  expect([await repay(), owed()]).toMatchObject([{ status: 422, code: 10 }, ['1', '0']]);
  await move('main', 'spot', '0.00000001');
  // With exactly 1 ETH in spot the repayment empties the balance. Asking once more gives 404,
  // because no open loan is left to find.
  await repay();
  expect([owed(), ann.balance('ETH', 'spot'), (await repay()).status]).toEqual([[], '0', 404]);
});

test('a close sells the best collateral first, and no more than it must', async () => {
  const { ann, control, exchange, history } = await borrowerStart({
    margin: { BTC: '0.1', SOL: '10', USDT: '500' },
  });
  await control('price', { ticker: 'BTC', price: '100000' });
  // The rates are taken before the close, so that the expected sale can be worked out
  // independently of it.
  const [btc, eth] = ['BTC', 'ETH'].map((ticker) => new Decimal(exchange.markets.rate(ticker)));
  await ann.post(`${LOANS}/close`, { currency: 'ETH' });
  const left = ['USDT', 'BTC', 'SOL', 'ETH'].map((ticker) => Number(ann.balance(ticker, 'margin')));
  // The 500 USDT go first and BTC covers the rest. With ETH at 2,000 that is 1,500 / 100,000 =
  // 0.015 BTC, which leaves 0.085, while SOL isn't touched.
  const sold = eth!.minus(500).div(btc!).toNumber();
  expect(left).toEqual([0, expect.closeTo(0.1 - sold, 7), 10, 0]);
  expect(await history()).toMatchObject([{ status: 'Finished', states: [{ origin: 1 }, {}] }]);
});

test('a debt counts in the margin, and is liquidated at the price that was told', async () => {
  const { ann, control, exchange, history, loans, owed } = await borrowerStart();
  const info = await ann.get('/v2/trade/margin/info');
  // Collateral of 5,000 less a debt of 2,000 leaves 3,000, which is 1.5 times the debt.
  expect(info).toMatchObject({ freeMargin: '2500', marginFraction: '1.5', mmf: '0.1' });
  const price = loans.liquidationPrice(loans.of(ann.account)[0]!);
  // Setting the price is followed by an explicit beat, so the loans are checked against the new
  // price at once and the test needn't wait for a timer.
  const rise = async (to: Decimal) => {
    await control('price', { ticker: 'ETH', price: to.toFixed() });
    exchange.markets.beat.emit();
  };
  // One USDT below the told price nothing may happen, and one above it the loan must be gone. The
  // two steps together pin the limit from both sides.
  await rise(price.minus(1));
  expect(owed()).toEqual(['1', '0']);
  await rise(price.plus(1));
  expect([owed(), (await history())[0].states[0].origin]).toEqual([[], 2]);
  // Buying back 1 ETH costs exactly its current price, with nothing added, so the collateral keeps
  // 5,000 less that price.
  expect(ann.balance('USDT', 'margin')).toBe(price.plus(1).neg().plus(5000).toFixed());
});

test('what the collateral can’t pay stays owed', async () => {
  const { ann, control, exchange, history, owed } = await borrowerStart();
  // At 10,000 USDT per ETH the 5,000 of collateral pay for half of the debt.
  await control('price', { ticker: 'ETH', price: '10000' });
  exchange.markets.beat.emit();
  // The second beat finds no collateral left to sell. It must not add another state: the borrowing
  // and one liquidation make two.
  exchange.markets.beat.emit();
  expect([owed(), (await history())[0].states.length]).toEqual([['0.5', '0'], 2]);
  expect((await ann.post(`${LOANS}/close`, { currency: 'ETH' })).status).toBe(422);
});

test('a fee of trading that the collateral lacks becomes a loan', async () => {
  const { signIn } = await testExchangeStart();
  // The margin balance starts without USDT, so the trade's fee can't be paid from it and has to be
  // borrowed.
  const bob = await signIn('bob@korvex.test', { main: { USDT: '100' }, margin: { BTC: '0.1' } });
  const statuses = async () =>
    (await bob.get(`${LOANS}/history`)).data.map(({ status }: HistoryBorrow) => status);
  await bob.post('/v2/trade/futures/market', { market: 'BTC_PERP', side: 2, amount: '0.01' });
  expect(await statuses()).toEqual(['Active']);
  const payment = { amount: '100', from: 'main', ticker: 'USDT', to: 'margin' };
  // A plain transfer without `withBorrow` repays too, because arriving USDT covers the debt in
  // that currency first.
  await bob.post('/v2/balances/transfer', payment);
  expect(await statuses()).toEqual(['Finished']);
});

test('loans, agreements and credit lines are shown to their owner alone', async () => {
  const { ann, me, signIn, transferId } = await borrowerStart();
  const family = await signIn('family@korvex.test');
  const { data: line } = await family.get(`${LINES}/active`);
  // A stranger gets 404, the same answer as for an id that doesn't exist, so the reply doesn't
  // tell that the record is there.
  for (const path of [`/v2/borrow/terms/${transferId}`, `${LINES}/${line.id}/transactions`]) {
    expect((await me.get(path)).status).toBe(404);
  }
  expect((await me.get(`${LINES}/active`)).data).toBeNull();
  const [loan] = (await ann.get(`${LOANS}/history`)).data;
  // Searching by the id of someone else's loan gives an empty page and no error. The next check
  // shows that the ticker filter leaves out Ann's ETH loan.
  expect((await me.get(`${LOANS}/history?value=${loan.id}`)).data).toEqual([]);
  expect((await ann.get(`${LOANS}/history?ticker=BTC`)).data).toEqual([]);
});

test('a credit line’s fee that can’t be collected comes again with the next', async () => {
  const { control, me } = await testExchangeStart('family@korvex.test');
  const move = (from: string, to: string) =>
    me.post('/v2/balances/transfer', { amount: '3000', from, ticker: 'USDT', to });
  const line = async () => (await me.get(`${LINES}/active`)).data;
  // This empties the spot balance, from which the fee is taken, just before the next one falls
  // due. The fee is 10,000 × 0.009 = 90 USDT.
  await move('spot', 'main');
  await control('clock', { advance: 30 * DAY });
  expect(await line()).toMatchObject({ status: 'unpaid', unpaidFunding: '90' });
  await move('main', 'spot');
  await control('clock', { advance: 30 * DAY });
  // The second charge asks for 90 + 90 = 180 and takes it at once: 3,000 − 180 = 2,820.
  expect([(await line()).status, me.balance('USDT', 'spot')]).toEqual(['active', '2820']);
  const { data } = await me.get(`${LINES}/1/transactions?limit=2`);
  expect(data).toMatchObject([{ amount: '180' }, { status: 'failed_insufficient_funds' }]);
});

test('what backs a credit line can’t be taken away by any road', async () => {
  const { control, exchange, me } = await testExchangeStart('family@korvex.test');
  await control('price', { ticker: 'BTC', price: '100000' });
  const line = async () => (await me.get(`${LINES}/active`)).data;
  // 3,000 USDT on the spot balance, and 0.25 BTC against a loan of 2,000 USDT and its funding.
  expect(Number((await line()).collateral)).toBeCloseTo(25_995, -1);
  const move = (from: string, to: string, ticker: string, amount: string, withBorrow?: 1) =>
    me.post('/v2/balances/transfer', { amount, from, ticker, to, withBorrow });
  const entries = exchange.ledger.entries(me.account).length;
  // A line of 10,000 needs more than 10,000 / 0.7, about 14,286 USDT, behind it. Taking 0.12 BTC
  // leaves about 13,995 and borrowing 11,800 USDT about 14,195, so both fail.
  for (const refused of [
    await move('margin', 'main', 'BTC', '0.12'),
    await move('margin', 'main', 'USDT', '11800', 1),
  ]) {
    expect(refused.errors).toEqual({ amount: ['Your credit line needs this as collateral'] });
  }
  // A refusal has to come before anything is booked, also where the transfer would have borrowed
  // first.
  expect(exchange.ledger.entries(me.account)).toHaveLength(entries);

  // Margin and spot both back the line, so moving the same 0.12 BTC between them is fine.
  expect((await move('margin', 'spot', 'BTC', '0.12')).status).toBe(200);
  // An amount 0.12 above the balance read here makes the conversion reach for BTC that backs the
  // line, so it meets the same refusal as a transfer.
  const amount = new Decimal(me.balance('BTC')).plus('0.12').toFixed();
  const quote = { from: 'BTC', to: 'USDT', amount, direction: 'from' };
  expect((await me.post('/v2/trade/convert/quote', quote)).errors).toEqual({
    amount: ['Your credit line needs this as collateral'],
  });
  // Taking 0.11 BTC leaves about 14,995, just above the limit.
  expect((await move('spot', 'main', 'BTC', '0.11')).status).toBe(200);
  expect(Number((await line()).currentLTV)).toBeCloseTo(10_000 / 14_995, 2);

  // The remaining 0.14 BTC are now worth 7,000. With 3,000 USDT in spot and about 2,005 owed,
  // 7,995 stand behind 10,000.
  await control('price', { ticker: 'BTC', price: '50000' });
  expect(Number((await line()).currentLTV)).toBeCloseTo(10_000 / 7995, 2);
  expect((await move('spot', 'main', 'USDT', '1')).status).toBe(422);
  // Adding is allowed even though it doesn't reach the limit: about 13,495 × 0.7 is still less
  // than 10,000.
  expect((await move('main', 'spot', 'BTC', '0.11')).status).toBe(200);
});

test('a closed credit line takes back what it lent, costs no more, and stays in the history', async () => {
  const { control, exchange, me } = await testExchangeStart('family@korvex.test');
  const lines = exchange.product(CreditLines);
  const line = lines.active(me.account)!;
  // The 10,000 lent must be back in spot before the close, which takes it from there and leaves
  // 3,000.
  exchange.transfers.make({
    account: me.account,
    amount: new Decimal(10_000),
    from: 'main',
    ticker: 'USDT',
    to: 'spot',
  });
  lines.close(line);
  // Two whole periods pass without a charge, so the balance below stays at 3,000.
  await control('clock', { advance: 60 * DAY });
  expect(me.balance('USDT', 'spot')).toBe('3000');
  expect((await me.get(`${LINES}/active`)).data).toBeNull();
  expect((await me.get(LINES)).data).toMatchObject([{ id: line.id, status: 'close' }]);
  const { data } = await me.get(`${LINES}/${line.id}/transactions?limit=1`);
  expect(data).toMatchObject([{ amount: '10000', operation: 3, status: 'success' }]);
});
