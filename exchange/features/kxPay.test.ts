/** @jest-environment node */
import { HOUR } from '../engine/clock';
import { testExchangeStart } from '../testExchange';

// All three fit the opening balance of 60 when they are asked. Paying 25 leaves 35, which is why
// 36 is refused with 422 afterwards.
test('a payment is made once, by its addressee, in time and within the balance', async () => {
  const { control, me, signIn } = await testExchangeStart();
  const email = 'ann@korvex.test';
  const ann = await signIn(email, { main: { USDT: '60' } });
  const ask = async (amount: string) =>
    `/v2/kx-pay/${(await control('kx-pay', { amount, email })).id}/approve`;
  const [paid, dear, late] = [await ask('25'), await ask('36'), await ask('1')];

  expect((await me.post(paid)).status).toBe(404);
  expect((await ann.post(paid)).status).toBe(200);
  expect((await ann.post(paid)).status).toBe(409);
  expect((await ann.post(dear)).status).toBe(422);
  // The default lifetime is one hour and a payment expires at the very moment of expiresAt, so
  // advancing by exactly HOUR is enough.
  await control('clock', { advance: HOUR });
  expect((await ann.post(late)).status).toBe(410);
  expect(ann.balance('USDT')).toBe('35');
});
