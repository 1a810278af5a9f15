/** @jest-environment node */
import type { SubAccount } from '#/features/account/core/subAccount/SubAccount';
import { MINUTE } from '../../engine/clock';
import type { TestBrowser } from '../../TestBrowser';
import { testExchangeStart } from '../../testExchange';
import { Bonuses } from '../bonuses';

const PATH = '/v2/sub-account';
const RIGHTS = { collateralEnabled: true, spotEnabled: true };

/**
 * The search answers with a list and this takes its first entry, so a search without a match gives
 * undefined in spite of the return type. The deletion check for `Old` relies on that.
 */
async function subFind(me: TestBrowser, search: string): Promise<SubAccount> {
  return (await me.get(`${PATH}?search=${search}`)).data[0];
}

test('a sub-account is activated by its link and then reaches nothing of its family', async () => {
  const { control, me, signIn, url } = await testExchangeStart('totp@korvex.test');
  const email = 'desk@korvex.test';
  const draft = { alias: 'Kid', email, shareKyc: true, ...RIGHTS };
  // The same draft is sent twice. Without codes it is refused with an error on the `totp` field;
  // with the user's codes it gives the sub-account the rest of the test uses.
  expect((await me.post(`${PATH}/create`, draft)).errors).toHaveProperty('totp');
  const { data: sub } = await me.post(`${PATH}/create`, { ...draft, ...(await me.codes()) });
  expect((await me.post(`${PATH}/${sub.id}/switch`)).status).toBe(403);
  expect((await me.post(`${PATH}/${sub.id}/unlock`)).status).toBe(409);
  expect((await me.post(`${PATH}/${sub.id}/resend-activation`)).status).toBe(429);
  // Moving the exchange's clock replaces a real wait. The same resend gets 429 before the step and
  // 200 after it.
  await control('clock', { advance: MINUTE });
  expect((await me.post(`${PATH}/${sub.id}/resend-activation`)).status).toBe(200);
  // The activation link is taken from the mail and opened by a plain fetch, outside the main
  // account's browser.
  await fetch(url + (await control('mail', { email }))?.link);
  expect(await subFind(me, 'Kid')).toMatchObject({ status: 'active', kycStatus: 'shared' });

  // A second sub-account of the same family gives the switch below a real id, so its 404 can't
  // come from an id that doesn't exist.
  const [sibling] = (await control('sub-accounts-add', { email: me.account.email })).ids;
  const kid = await signIn(email);
  // The sub-account learns that it is one, but not whose: the main account's id is null.
  expect(await kid.user()).toMatchObject({
    type: 'sub',
    mainAccountExternalId: null,
    isTwoFactorEnabled: false,
  });
  expect((await kid.get(PATH)).data).toEqual([]);
  // Both ends of this transfer exist and belong to one family. What is wrong is who asks: the
  // sub-account tries to pull funds out of its main account.
  const theft = { amount: '1', from: me.account.externalId, ticker: 'USDT', to: sub.userId };
  // Promise.all keeps the order of the requests, not of their answers, so each status below
  // belongs to the request at the same position. A new request needs its status at the same place.
  const answers = await Promise.all([
    kid.post(`${PATH}/switch-to-main`),
    kid.post(`${PATH}/${sibling}/switch`),
    kid.post(`${PATH}/${sub.id}/update-permissions`, RIGHTS),
    kid.post(`${PATH}/transfer`, theft),
    kid.post('/v2/kyb/link'),
    kid.post('/v2/api_key', { type: 1, ...(await me.codes()) }),
  ]);
  expect(answers.map(({ status }) => status)).toEqual([403, 404, 404, 404, 403, 403]);

  // Locking also ends the session that the sub-account already has: its browser then reads no
  // user, which shows as an empty list.
  await me.post(`${PATH}/${sub.id}/lock`);
  expect(await kid.user()).toEqual([]);
});

test('funds move only between a main account and its verified sub-accounts', async () => {
  const { me, exchange } = await testExchangeStart('family@korvex.test');
  const idOf = async (name: string) => (await subFind(me, name)).userId;
  const main = me.account.externalId;
  // Gives back just the status, so that a case fits on one line. The main account's browser sends
  // the request whichever way the funds go.
  const move = async (from: string, to: string, amount = '10') =>
    (await me.post(`${PATH}/transfer`, { amount, from, ticker: 'USDT', to })).status;

  expect(await move(main, await idOf('Jonas'))).toBe(403);
  expect(await move(main, await idOf('Ruta'))).toBe(403);
  // An account outside the family and a transfer between two sub-accounts both answer 404: one end
  // must be the main account and the other its own sub-account.
  expect(await move(main, exchange.demo.main.externalId)).toBe(404);
  expect(await move(await idOf('Savings'), await idOf('Trading'))).toBe(404);
  expect(await move(main, await idOf('Savings'), '-5')).toBe(422);
  // One reading covers the five refusals above. Had one of them still taken its 10, this would be
  // 11990.
  expect(me.balance('USDT')).toBe('12000');
  // The grant gives the account 10 of the bonus ticker, so the 422 below is about the ticker and
  // not about missing funds.
  exchange.product(Bonuses).grant(me.account, '10', MINUTE);
  const gift = { amount: '10', from: main, ticker: 'USDT_BONUS', to: await idOf('Savings') };
  expect((await me.post(`${PATH}/transfer`, gift)).status).toBe(422);

  const locked = await subFind(me, 'Old');
  // The order matters: 10 goes in, deletion is refused with 409 while it is there, 10 comes back,
  // and the same deletion succeeds.
  expect(await move(main, locked.userId)).toBe(200);
  expect((await me.delete(`${PATH}/${locked.id}`, {})).status).toBe(409);
  expect(await move(locked.userId, main)).toBe(200);
  expect((await me.delete(`${PATH}/${locked.id}`, {})).status).toBe(200);
  expect(await subFind(me, 'Old')).toBeUndefined();
});

test('a sub-account trades only where it may, and there are 25 at most', async () => {
  const { control, exchange, me } = await testExchangeStart('family@korvex.test');
  const { id, userId } = await subFind(me, 'Savings');
  const account = exchange.accounts.byExternalId(userId)!;
  exchange.transfers.make({ account, from: 'main', to: 'spot', ticker: 'USDT', amount: '500' });
  // From here this browser acts as the sub-account, yet it may still change that sub-account's
  // rights below, which a sub-account signed in by itself may not.
  await me.post(`${PATH}/${id}/switch`);
  // 100 at 0.1 is 10 USDT, well within the 500 moved to spot. The same order is sent twice, so its
  // 403 comes from the changed right.
  const order = { market: 'ATOM_USDT', side: 2, amount: '100', price: '0.1' };
  expect((await me.post('/v2/trade/spot/limit', order)).status).toBe(200);
  await me.post(`${PATH}/${id}/update-permissions`, { ...RIGHTS, spotEnabled: false });
  expect((await me.post('/v2/trade/spot/limit', order)).status).toBe(403);
  const conversion = { amount: '10', direction: 'from', from: 'USDT', to: 'BTC' };
  expect((await me.post('/v2/trade/convert/quote', conversion)).status).toBe(403);
  expect((await me.post('/v2/trade/convert/dust/confirm', { currency: 'BTC' })).status).toBe(403);

  // Spreading `RIGHTS` turns spot on again while collateral goes off, so the two rights are tested
  // apart.
  await me.post(`${PATH}/${id}/update-permissions`, { ...RIGHTS, collateralEnabled: false });
  exchange.transfers.make({ account, from: 'main', to: 'margin', ticker: 'USDT', amount: '100' });
  const out = { from: 'margin', to: 'main', withBorrow: 1 };
  const take = async (ticker: string, amount: string) =>
    (await me.post('/v2/balances/transfer', { ...out, amount, ticker })).status;
  // This test put USDT alone into margin, so taking BTC would mean borrowing it, which needs the
  // collateral right. Taking out the 100 USDT that went in needs no loan and passes.
  expect(await take('BTC', '0.0001')).toBe(403);
  expect(await take('USDT', '100')).toBe(200);
  expect((await me.post(`${PATH}/${id}/lock`)).status).toBe(409);

  // The tests name five sub-accounts in this family; 20 more make 25, and the next one is refused
  // with 409.
  await control('sub-accounts-add', { email: me.account.email, count: 20 });
  expect((await me.post(`${PATH}/create`, { alias: 'More', ...RIGHTS })).status).toBe(409);
});
