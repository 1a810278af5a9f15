/** @jest-environment node */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { CheckSecurityType } from '#/features/checks/core/checksEnums';
import { CONFIRMING_TIME } from '../../engine/money/Deposits';
import { testExchangeStart } from '../../testExchange';
import { Checks } from '../checks/Checks';
import { USSD_CODE_LIFETIME } from './ussd';

const DELETE = '/v2/settings/delete-account';

// Signs in with `testExchangeStart`'s default account as `me` and a second one as `ann`, so that
// each nickname is tried from the side of its owner and from the side of another.
test('a nickname belongs to one account, however it is written; a link follows it', async () => {
  const { me, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', {});
  // Each value fails for its own reason: 'aLEX' is another account's 'Alex' in other case, 'an n'
  // has a space, 'an' is one short of the three characters needed, and undefined is no string.
  for (const nickname of ['aLEX', 'an n', 'an', undefined]) {
    expect((await ann.post('/v2/settings/nickname', { nickname })).status).toBe(422);
  }
  // Two different refusals share status 422: 'Alex' leads back to the account that asks, and
  // 'nobody' leads to none.
  for (const nickname of ['Alex', 'nobody']) {
    expect((await me.post('/v2/account-link', { nickname })).status).toBe(422);
  }
  await me.post('/v2/account-link', { nickname: 'ann' });
  // The link holds the account and not its name, so the new nickname shows up without linking
  // again.
  await ann.post('/v2/settings/nickname', { nickname: 'Ann_2' });
  expect((await me.get('/v2/account-link')).data).toEqual([{ linkedUserNickname: 'Ann_2' }]);
});

test('an account is deleted only with its code, and once its family holds nothing that can be taken out', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const email = 'ann@korvex.test';
  // The two wallets add up to 0.6 + 0.4 = 1 USDT, exactly the worth from which an account counts
  // as in use. Neither wallet alone would reach it.
  const ann = await signIn(email, { main: { USDT: '0.6' }, spot: { USDT: '0.4' } });
  const purpose = { type: 'delete-account', typeId: ann.account.externalId };
  // The codes are asked for anew at each attempt, for the same type and id that the endpoint puts
  // together from the signed-in account.
  const remove = async () => ann.post(DELETE, await ann.codes(purpose));
  const give = (to: string, amount: string) =>
    control('balance', { email: to, wallet: 'spot', ticker: 'USDT', amount });

  // These demo tokens stay until the end, and the deletion still succeeds: play money must not
  // count as funds.
  await ann.post('/bots/demo-tokens/top-up', { amount: '1000' });
  await control('deposit', { email, ticker: 'USDT', amount: '20' });
  expect((await remove()).notification.message).toMatch(/^A deposit isn’t finished/);
  await control('clock', { advance: CONFIRMING_TIME });
  // Takes the deposited 20 USDT off again, which leaves the 1 USDT from the start. The refusal
  // that follows therefore tests the limit itself.
  await control('balance', { email, ticker: 'USDT', amount: '-20' });
  expect((await remove()).notification.message).toMatch(/^Your account still holds/);
  // Nobody is sent a code for that.
  const mail = await ann.post('/v2/verification', purpose);
  expect(mail.notification.message).toMatch(/^Your account still holds/);
  // Brings the account to 0.98 USDT, just below the limit. Its own funds are checked before those
  // of its sub-accounts, so the next refusal could not be reached without this.
  await give(email, '-0.02');
  await control('sub-accounts-add', { email, count: 1 });
  const sub = exchange.accounts.subAccounts(ann.account)[0]!;
  await give(sub.email, '1');
  expect((await remove()).notification.message).toMatch(/^A sub-account still holds/);
  await give(sub.email, '-1');
  // The sub-account keeps this balance while the deletion goes through, so this ticker doesn't
  // count as funds that hold an account back.
  await control('balance', { email: sub.email, ticker: 'DBTC', amount: '1' });

  // Nothing is in the way any more, so this 422 comes from the missing codes alone.
  expect((await ann.post(DELETE, {})).status).toBe(422);
  expect((await remove()).status).toBe(200);
  // The sub-account goes along with its main account, and neither can be found by its email
  // afterwards.
  expect([email, sub.email].filter((each) => exchange.accounts.byEmail(each))).toEqual([]);
  expect((await ann.get('/v2/account-link')).status).toBe(401);
});

test('no account is deleted while a product still owes it something, nor is a sub-account', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const email = 'ann@korvex.test';
  const ann = await signIn(email, {});
  await control('sub-accounts-add', { email, count: 1 });
  const [sub] = exchange.accounts.subAccounts(ann.account);
  await control('balance', { email: sub!.email, ticker: 'USDT', amount: '800' });
  const checks = exchange.product(Checks);
  const type = CheckSecurityType.Recoverable;
  // The check takes up the whole 800 USDT, so what stands in the way below is the check and not a
  // balance.
  const check = checks.confirm(checks.request(sub!, { amount: '800', ticker: 'USDT', type }));
  const { data } = await ann.get('/v2/sub-account');
  const remove = () => ann.delete(`/v2/sub-account/${data[0].id}`);

  expect((await remove()).notification.message).toMatch(/^One of your checks/);
  const purpose = { type: 'delete-account', typeId: ann.account.externalId };
  // The main account is refused too, though the check belongs to its sub-account, and already when
  // it asks for a code.
  expect((await ann.post('/v2/verification', purpose)).notification.message).toMatch(/^One of/);
  // The engine's own removal refuses as well, so code that gets there without passing an endpoint
  // is held to the same rule.
  expect(() => exchange.accounts.remove(sub!)).toThrow(/^One of your checks/);
  checks.cancel(check);
  // With the check cancelled, its 800 USDT has to leave the balance too before the request that
  // was refused above can pass.
  await control('balance', { email: sub!.email, ticker: 'USDT', amount: '-800' });
  expect((await remove()).status).toBe(200);
});

/** Where money comes into a balance, and nothing is lost if the account is gone before. */
const OWES_NOTHING: Record<string, string> = {
  'bonuses.ts': 'a gift of the exchange',
  borrow: 'the balances tell of loans and credit lines',
  bots: 'play money',
  competitions: 'whoever leaves gives up their place',
  convert: 'done at once',
  earn: 'the earn balance tells of it',
  invest: 'done at once',
  kxCard: 'the card’s balance tells of it',
  kxt: 'the held balance tells of it',
  'moneyRecords.ts': 'deposits, which history looks after',
  payments: 'deposits, which history looks after',
  quickSend: 'the sender’s balance tells of it',
};

// Reads the products' source text instead of running them, so a new product is covered without
// being named here.
test('each product that pays later says so before an account is deleted', () => {
  const folder = join(__dirname, '..');
  // Each entry directly under `features/` counts as one product: a single file, or a folder with
  // the files that lie directly in it. The names that come out are the keys used in
  // `OWES_NOTHING`.
  const silent = readdirSync(folder, { withFileTypes: true }).flatMap(({ name, parentPath }) => {
    const files = name.endsWith('.ts')
      ? [name]
      : readdirSync(join(parentPath, name)).map((file) => `${name}/${file}`);
    const code = files
      .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
      .map((file) => readFileSync(join(folder, file), 'utf8'))
      .join('\n');
    // A product is silent when it credits money somewhere but has no `owes(` at an indent of
    // exactly two spaces, which is where a class method stands. Moving such a method to another
    // depth would make its product look silent.
    return /\b(deposits|ledger)\.(credit|creditShare|receive)\(/.test(code) &&
      !/^ {2}owes\(/m.test(code)
      ? [name]
      : [];
  });
  // The lists must match both ways: a silent product without a reason fails, and so does a reason
  // whose product is gone or has gained `owes`.
  expect(silent.sort()).toEqual(Object.keys(OWES_NOTHING).sort());
});

test('a USSD code lasts three minutes, and every change needs the second factor', async () => {
  const email = 'totp@korvex.test';
  const { control, me } = await testExchangeStart(email);
  const codeMake = async () => (await me.post('/v2/ussd', await me.codes())).data.code;

  expect((await me.post('/v2/ussd', {})).status).toBe(422);
  const old = await codeMake();
  // Advances to the very moment of expiry, at which a code no longer counts.
  await control('clock', { advance: USSD_CODE_LIFETIME });
  await expect(control('ussd-connect', { email, code: old })).rejects.toThrow();
  await control('ussd-connect', { email, code: await codeMake() });

  // '0420' is a well-formed PIN, so the refusal is due to the missing second factor.
  expect((await me.post('/v2/ussd/pin', { code: '0420' })).status).toBe(422);
  expect((await me.post('/v2/ussd/disconnect', {})).status).toBe(422);
  expect((await me.get('/v2/ussd')).data.isConnected).toBe(true);
});
