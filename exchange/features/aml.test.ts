/** @jest-environment node */
import { DAY } from '../engine/clock';
import { addressMake } from '../engine/money/networkTable';
import { testExchangeStart } from '../testExchange';
import { CHECK_TIME } from './aml';

const CREATE = '/v2/aml/create-request';
const body = { address: addressMake('TRC20', 'payee'), ticker: 'USDT_TRC20' };

test('a holder’s free checks are counted by the day; further ones cost 1 USDT', async () => {
  const { control, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', { main: { KXT: '200', USDT: '1.5' } });
  await ann.post('/v2/kxt/hold?amount=200', {});
  // The TRC20 address does not fit BTC. The refusal must cost nothing, as both free checks are
  // still there below.
  expect((await ann.post(CREATE, { ...body, ticker: 'BTC' })).errors.address).toBeDefined();

  const fees = [];
  for (let count = 0; count < 3; count++) fees.push((await ann.post(CREATE, body)).data.fee);
  expect(fees).toEqual(['0', '0', '1']);
  // The third check took 1 of the 1.5 USDT, so the remaining 0.5 can't pay for a fourth.
  expect((await ann.post(CREATE, body)).status).toBe(422);
  expect(ann.balance('USDT')).toBe('0.5');

  await control('clock', { advance: DAY });
  const next = await signIn('ann@korvex.test');
  expect((await next.get('/v2/aml/pricing')).data.freeAmlChecksAvailable).toBe(2);
  // Three records and no more: the two refused requests left none.
  expect((await next.get('/v2/aml/requests')).data).toMatchObject(
    Array(3).fill({ status: 'success' }),
  );
});

test('a check that fails gives back what it took, and only its owner sees it', async () => {
  const { control, me, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', { main: { KXT: '200', USDT: '1' } });
  await control('aml-verdict', { address: body.address, verdict: 'fail' });
  // Without a hold there is no free check, so this one is paid; the one after the hold is free.
  // Both ways of giving back are covered.
  const { data: paid } = await ann.post(CREATE, body);
  await ann.post('/v2/kxt/hold?amount=200', {});
  await ann.post(CREATE, body);

  await control('clock', { advance: CHECK_TIME });
  expect((await ann.get('/v2/aml/pricing')).data.freeAmlChecksAvailable).toBe(2);
  expect(ann.balance('USDT')).toBe('1');
  // The other account knows the id, yet gets an empty list and not an error.
  expect((await me.get(`/v2/aml/requests?id=${paid.id}`)).data).toEqual([]);
});
