/** @jest-environment node */
import { DAY } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';
import { UNHOLD_TIME } from './KxtProgramme';

const QUEUE = '/v2/kxt/unhold-requests';

/**
 * Ann's KXT starts in the main wallet, so each test has to hold it first; the USDT in spot pays
 * for the market order in the last test.
 */
async function holderStart(balances: Record<string, string>) {
  const { control, exchange, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', { main: balances, spot: { USDT: '1000' } });
  return {
    ann,
    control,
    exchange,
    signIn,
    // Asked of the server at each call, so the tests see levels as they stand after the latest
    // step.
    benefits: async () => (await ann.get('/v2/settings')).data.user.benefits,
    tokens: async () => (await ann.get('/v2/balances')).data.KXT,
  };
}

test('queued tokens stay on hold, count for no level, and return once after 30 days', async () => {
  const { ann, benefits, control, signIn } = await holderStart({ KXT: '200' });
  await ann.post('/v2/kxt/hold?amount=200', {});
  expect(await benefits()).toMatchObject({ holdingLevel: 2, holding: { freeWithdrawals: 1 } });

  // The smallest step is enough: 199.99999999 is below the 200 that level 2 needs.
  const kept = await ann.post(QUEUE, { amount: '0.00000001', instantlyUnhold: false });
  expect((await benefits()).holdingLevel).toBe(1);
  // Refused although the wallet still has 200, because the queued part no longer counts as held.
  expect((await ann.post(QUEUE, { amount: '200', instantlyUnhold: true })).status).toBe(422);
  const stranger = await signIn('bob@korvex.test', {});
  expect((await stranger.delete(`${QUEUE}/${kept.data.id}`)).status).toBe(404);
  await ann.delete(`${QUEUE}/${kept.data.id}`);
  expect((await benefits()).holdingLevel).toBe(2);

  const { data } = await ann.post(QUEUE, { amount: '160', instantlyUnhold: false });
  // One day short of the release, so nothing has moved yet.
  await control('clock', { advance: UNHOLD_TIME - DAY });
  expect(ann.balance('KXT', 'hold')).toBe('200');
  // The canceled request from above falls due as well. It must move nothing, or the hold would be
  // less than 40.
  await control('clock', { advance: DAY });
  const again = await signIn('ann@korvex.test');
  expect((await again.get('/v2/balances')).data.KXT).toMatchObject({
    main: '160',
    hold: '40',
  });
  expect((await again.get(QUEUE)).data).toEqual([]);
  expect((await again.delete(`${QUEUE}/${data.id}`)).status).toBe(409);
});

test('an unhold at once costs a tenth, rounded up to the last decimal', async () => {
  const { ann, tokens } = await holderStart({ KXT: '1' });
  await ann.post('/v2/kxt/hold?amount=1', {});
  // A tenth is 0.012345671, rounded up to 0.01234568. The main wallet gets 0.12345671 less that
  // fee, and the hold loses only the amount.
  await ann.post(QUEUE, { amount: '0.12345671', instantlyUnhold: true });
  expect(await tokens()).toMatchObject({ main: '0.11111103', hold: '0.87654329' });
});

test('the fee discounts are told and charged; the larger maker discount holds', async () => {
  const { ann, exchange } = await holderStart({ KXT: '1000' });
  const fees = () => ann.get('/v2/trade/settings/BTC_USDT');
  // Owning 1000 gives 15 percent off for the maker and 10 for the taker, from a base of 0.001.
  expect(await fees()).toMatchObject({ makerFee: '0.00085', takerFee: '0.0009' });
  await ann.post('/v2/kxt/hold?amount=1000', {});
  // Holding 1000 brings 50 percent for the maker, which replaces the 15 and isn't added to it. The
  // taker's rate stays, since owning counts both wallets.
  expect(await fees()).toMatchObject({ makerFee: '0.0005', takerFee: '0.0009' });

  await ann.post('/v2/trade/spot/market', { market: 'BTC_USDT', side: 2, amount: '500' });
  const deal = exchange.trading.executions.findLast(({ order }) => order.account === ann.account)!;
  const { fee } = deal.order;
  // The spot wallet had no BTC before, so the fee plus the balance is all that was bought, and the
  // quotient is the rate really charged.
  expect(fee.div(fee.plus(ann.balance('BTC', 'spot'))).toNumber()).toBeCloseTo(0.0009, 5);
});
