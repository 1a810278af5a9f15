/** @jest-environment node */
import { testExchangeStart } from '../../testExchange';

const PAYMENT = '/v2/kx-card/payment';
/**
 * A seeded account that has both a KX card and an authenticator app, which withdrawals to the card
 * ask for.
 */
const email = 'totp@korvex.test';

test('a transfer moves money once, at its confirmation, with the codes of its own way', async () => {
  const { control, me, signIn } = await testExchangeStart(email);
  // Opens a transfer and takes the code from the latest mail. The result holds `otp`, so it can
  // itself be sent as the body of a confirmation.
  const start = async (way: string, amount: string) => {
    const { data } = await me.post(`${PAYMENT}/${way}`, { amount, ticker: 'USDT' });
    const mail = await control('mail', { email });
    return { confirm: `${PAYMENT}/${way}/${data.transactionId}/confirm`, otp: mail?.code };
  };
  const balances = () => [me.balance('USDT'), me.balance('USDT', 'kxCard')];

  const { confirm, otp } = await start('withdraw', '100');
  const { totp } = await me.codes();
  // The email code is right here, so the missing second factor is what gets refused.
  expect((await me.post(confirm, { otp })).errors.totp).toBeDefined();
  // With both in question the email code is judged first.
  expect((await me.post(confirm, { otp: '', totp })).errors.otp).toBeDefined();
  // The other way asks for no second factor.
  expect((await me.post(confirm.replace('withdraw', 'deposit'), { otp })).status).toBe(404);
  expect((await (await signIn()).post(confirm, { otp, totp })).status).toBe(404);
  // No failed attempt has moved money or used up the email code, which still works below.
  expect(balances()).toEqual(['1000', '0']);

  expect((await me.post(confirm, { otp, totp })).status).toBe(200);
  // A repeated confirmation is told that the transfer is made, and moves nothing.
  expect((await me.post(confirm, { otp, totp })).status).toBe(409);
  expect(balances()).toEqual(['900', '100']);

  const first = await start('deposit', '70');
  // Opening reserves nothing, so two transfers of 70 can both stand against the 100 on the card.
  const second = await start('deposit', '70');
  expect((await me.post(first.confirm, first)).status).toBe(200);
  // The first left 30, and the check made at confirmation refuses another 70.
  expect((await me.post(second.confirm, second)).status).toBe(422);
  expect(balances()).toEqual(['970', '30']);
});

test('an upgrade sells the next plan, up to the highest', async () => {
  const { control, me } = await testExchangeStart(email);
  const upgrade = async () => {
    // TOTP codes change with time, so a minute's advance gives each upgrade a new one.
    await control('clock', { advance: 60_000 });
    return me.post('/v2/kx-card/plans/upgrade', await me.codes());
  };
  expect((await upgrade()).data.name).toBe('Plus');
  expect((await upgrade()).data.name).toBe('Premium');
  expect((await upgrade()).status).toBe(409);
  // 1000 − 15 − 49 = 936; the refused third upgrade cost nothing.
  expect(me.balance('USDT')).toBe('936');
});

test('a deposit that is still held pays for no upgrade', async () => {
  const { control, me } = await testExchangeStart(email);
  // Leaves 10 USDT of the 1000, less than the 15 that Plus costs.
  await control('balance', { email, wallet: 'main', ticker: 'USDT', amount: '-990' });
  await control('deposit', { email, ticker: 'USDT', amount: '250', hold: 'credited_pending' });
  await control('clock', { advance: 60_000 });
  expect((await me.post('/v2/kx-card/plans/upgrade', await me.codes())).status).toBe(422);
  // The held 250 show in the balance, 10 + 250, although they cannot be spent yet.
  expect(me.balance('USDT')).toBe('260');
});
