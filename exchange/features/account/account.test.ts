/** @jest-environment node */
import { CONFIRMING_TIME } from '../../engine/money/Deposits';
import { testExchangeStart } from '../../testExchange';
import { USSD_CODE_LIFETIME } from './ussd';

const DELETE = '/v2/settings/delete-account';

test('a nickname belongs to one account, however it is written; a link follows it', async () => {
  const { me, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', {});
  for (const nickname of ['aLEX', 'an n', 'an', undefined]) {
    expect((await ann.post('/v2/settings/nickname', { nickname })).status).toBe(422);
  }
  for (const nickname of ['Alex', 'nobody']) {
    expect((await me.post('/v2/account-link', { nickname })).status).toBe(422);
  }
  await me.post('/v2/account-link', { nickname: 'ann' });
  await ann.post('/v2/settings/nickname', { nickname: 'Ann_2' });
  expect((await me.get('/v2/account-link')).data).toEqual([{ linkedUserNickname: 'Ann_2' }]);
});

test('an account is deleted only with its code, and once its family holds nothing that can be taken out', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const email = 'ann@korvex.test';
  const ann = await signIn(email, { main: { USDT: '0.6' }, spot: { USDT: '0.4' } });
  const remove = async () =>
    ann.post(DELETE, await ann.codes({ type: 'delete-account', typeId: ann.account.externalId }));
  const give = (to: string, amount: string) =>
    control('balance', { email: to, wallet: 'spot', ticker: 'USDT', amount });

  await ann.post('/bots/demo-tokens/top-up', { amount: '1000' });
  await control('deposit', { email, ticker: 'USDT', amount: '20' });
  expect((await remove()).notification.message).toMatch(/^A deposit isn’t finished/);
  await control('clock', { advance: CONFIRMING_TIME });
  await control('balance', { email, ticker: 'USDT', amount: '-20' });
  expect((await remove()).notification.message).toMatch(/^Your account still holds/);
  await give(email, '-0.02');
  await control('sub-accounts-add', { email, count: 1 });
  const sub = exchange.accounts.subAccounts(ann.account)[0]!;
  await give(sub.email, '1');
  expect((await remove()).notification.message).toMatch(/^A sub-account still holds/);
  await give(sub.email, '-1');
  await control('balance', { email: sub.email, ticker: 'DBTC', amount: '1' });

  expect((await ann.post(DELETE, {})).status).toBe(422);
  expect((await remove()).status).toBe(200);
  expect([email, sub.email].filter((each) => exchange.accounts.byEmail(each))).toEqual([]);
  expect((await ann.get('/v2/account-link')).status).toBe(401);
});

test('a USSD code lasts three minutes, and every change needs the second factor', async () => {
  const email = 'totp@korvex.test';
  const { control, me } = await testExchangeStart(email);
  const codeMake = async () => (await me.post('/v2/ussd', await me.codes())).data.code;

  expect((await me.post('/v2/ussd', {})).status).toBe(422);
  const old = await codeMake();
  await control('clock', { advance: USSD_CODE_LIFETIME });
  await expect(control('ussd-connect', { email, code: old })).rejects.toThrow();
  await control('ussd-connect', { email, code: await codeMake() });

  expect((await me.post('/v2/ussd/pin', { code: '0420' })).status).toBe(422);
  expect((await me.post('/v2/ussd/disconnect', {})).status).toBe(422);
  expect((await me.get('/v2/ussd')).data.isConnected).toBe(true);
});
