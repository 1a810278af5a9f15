/** @jest-environment node */
import { testExchangeStart } from '../testExchange';

/**
 * Makes a code for 50 USDT as the demo customer, whose balance drops from 4820.55 to 4770.55, and
 * signs in a second customer to bring it.
 */
async function created(more = {}) {
  const started = await testExchangeStart();
  const { me, signIn } = started;
  const { data } = await me.post('/v2/codes', { amount: '50', ticker: 'USDT', ...more });
  const purpose = { type: data.type, typeId: data.id };
  // Without the emailed code the confirmation is refused, and the request must survive that, as
  // the same one is confirmed below.
  expect((await me.post('/v2/codes/confirm', purpose)).status).toBe(422);
  const body = { ...purpose, ...(await me.codes(purpose)) };
  // Two confirmations at once may debit the 50 just once.
  const answers = await Promise.all([1, 2].map(() => me.post('/v2/codes/confirm', body)));
  expect(me.balance('USDT')).toBe('4770.55');
  const code: string = answers.find(({ status }) => status === 200)!.data.code;
  return { ...started, code, other: await signIn('family@korvex.test') };
}

test('a code pays once, and only with its password', async () => {
  const { code, me, other } = await created({ password: 'sunflower' });
  // The code has to be found whole inside a sentence: its final letters mark where it ends, so the
  // full stop isn't taken along.
  expect(/[a-z\d]+(?:-[\da-f]+){4}[a-z]+/i.exec(`Here: ${code}.`)?.[0]).toBe(code);
  const activate = (password?: string) => other.post('/v2/codes/activate', { code, password });
  // Neither a missing nor a wrong password uses the code up.
  for (const wrong of [undefined, 'sunflowers'])
    expect((await activate(wrong)).errors).toHaveProperty('password');
  // One of two simultaneous tries is paid, so the second customer goes up by 50 to 12050 and not
  // to 12100.
  const answers = await Promise.all([activate('sunflower'), activate('sunflower')]);
  expect(answers.map(({ status }) => status).sort()).toEqual([200, 422]);
  expect((await me.post('/v2/codes/activate', { code })).status).toBe(422);
  expect([me.balance('USDT'), other.balance('USDT')]).toEqual(['4770.55', '12050']);
  expect((await other.get('/v2/history/codes?status=used')).data).toMatchObject([{ code }]);
});

test('a password can’t be guessed for long, and the creator still gets the funds back', async () => {
  const { code, me, other } = await created({ password: 'sunflower' });
  const activate = (password: string) => other.post('/v2/codes/activate', { code, password });
  // Uses up the five tries, after which the right password is refused as well. The creator isn't
  // asked for it and so isn't barred.
  for (const wrong of ['a', 'b', 'c', 'd', 'e']) await activate(wrong);
  expect((await activate('sunflower')).errors.password).toEqual([
    expect.stringMatching(/^Too many/),
  ]);
  expect((await me.post('/v2/codes/activate', { code })).status).toBe(200);
});

test('its creator takes a code back without the password', async () => {
  const { code, me } = await created({ password: 'sunflower' });
  expect((await me.post('/v2/codes/activate', { code })).data.status).toBe('inactive');
  expect(me.balance('USDT')).toBe('4820.55');
});

test('a code is refused in fiat, beyond the balance and without a demanded description', async () => {
  // Lists the fields that were refused; an empty list means that the request was accepted.
  const { control, me } = await testExchangeStart();
  const refused = async (changes: object) =>
    Object.keys(
      (await me.post('/v2/codes', { amount: '5', ticker: 'USDT', ...changes })).errors ?? {},
    );
  // 4820.56 is one hundredth more than the demo balance.
  expect([await refused({ ticker: 'EUR' }), await refused({ amount: '4820.56' })]).toEqual([
    ['ticker'],
    ['amount'],
  ]);
  await control('description-require', { isOn: true });
  expect([
    await refused({ description: 'Rent' }),
    await refused({ description: 'Rent for the flat in May' }),
  ]).toEqual([['description'], []]);
});

test('the list is filtered by status, currency and period', async () => {
  const { me } = await testExchangeStart();
  const list = (query: string) => me.get(`/v2/history/codes?${query}`);
  const { data, pagination } = await list('');
  // The seed makes 45 codes, and a page holds 20 of them.
  expect([data.length, pagination.total]).toEqual([20, 45]);
  // The seed leaves the codes 0, 2, 4 and 6 open; number 4 is in ETH, so three remain in USDT.
  expect((await list('status=active&ticker=USDT')).data).toHaveLength(3);
  // The newest come first, so from takes the older date. Both ends are included, which gives the
  // entries 1, 2 and 3.
  expect((await list(`from=${data[3].date}&to=${data[1].date}`)).data).toEqual(data.slice(1, 4));
});
