/** @jest-environment node */
import { DAY } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';
import { PRESENCE_TIME } from './Nearby';
import { PENDING_TIME } from './QuickSends';

const PATH = '/v2/quick-send';

/**
 * Signs in ann with 20000 USDT and 50 EUR and bob with 10 USDT. The helpers act as ann, the
 * sender, so what bob may or may not do is tested by calling his client directly.
 */
async function start() {
  const started = await testExchangeStart();
  const ann = await started.signIn('ann@korvex.test', { main: { USDT: '20000', EUR: '50' } });
  const bob = await started.signIn('bob@korvex.test', { main: { USDT: '10' } });
  // `more` is spread last, so a case can replace the currency or the receiver.
  const create = (amount: string, more = {}) =>
    ann.post(`${PATH}/transactions`, {
      amount,
      currency: 'USDT',
      userId: bob.account.externalId,
      ...more,
    });
  const act = (id: string, step: string, body = {}) =>
    ann.post(`${PATH}/transactions/${id}/${step}`, body);
  const codes = (typeId: string) => ann.codes({ type: 'quick_send_withdraw', typeId });
  // Stops between confirmation and completion: the money is frozen, and either a further step or
  // the clock decides what becomes of it.
  const pending = async (amount: string) => {
    const { id } = (await create(amount)).data;
    await act(id, 'confirm', await codes(id));
    return id as string;
  };
  // Read from the ledger, because `balance` leaves out the frozen part: after 25 is confirmed it
  // gives 19975, and the 25 shows up here.
  const frozen = () =>
    started.exchange.ledger.holding(ann.account, 'main', 'USDT').frozen.toFixed();
  return { ...started, act, ann, bob, codes, create, frozen, pending };
}

test('money is frozen by the confirmation and arrives once', async () => {
  const { act, ann, bob, codes, control, create, frozen } = await start();
  const { id } = (await create('25')).data;
  // Never confirmed, so its 5000 must not show in any balance below.
  const other = (await create('5000')).data.id;
  expect((await act(id, 'complete')).errors.transaction).toBeDefined();
  // A code is bound to one transfer: the one issued for `id` doesn't confirm `other`.
  expect((await act(other, 'confirm', await codes(id))).errors.code).toBeDefined();
  expect(ann.balance('USDT')).toBe('20000');

  await act(id, 'confirm', await codes(id));
  expect([ann.balance('USDT'), frozen(), bob.balance('USDT')]).toEqual(['19975', '25', '10']);
  // While the transfer is pending, its receiver can neither see it nor hurry it along.
  expect((await bob.get(`${PATH}/transactions/${id}`)).status).toBe(404);
  expect((await bob.post(`${PATH}/transactions/${id}/complete`)).status).toBe(404);

  await act(id, 'complete');
  for (const step of ['complete', 'cancel']) {
    expect((await act(id, step)).errors.transaction).toBeDefined();
  }
  // Moves past the moment when a pending transfer completes by itself. If that paid again, bob
  // would have 60 instead of 10 + 25 = 35.
  await control('clock', { advance: PENDING_TIME });
  expect([ann.balance('USDT'), frozen(), bob.balance('USDT')]).toEqual(['19975', '0', '35']);
  const [chat] = (await bob.get(`${PATH}/chats`)).data;
  expect((await bob.get(`${PATH}/chats/${chat.id}/history`)).data).toMatchObject([
    { id, chatId: chat.id, direction: 'receive', sender: 'ann', status: 'completed' },
  ]);
});

test('a pending transfer completes by itself unless it is cancelled', async () => {
  const { act, ann, bob, control, frozen, pending } = await start();
  await pending('7');
  // The 100 is confirmed and then cancelled, so it returns to ann, while the 7 goes through: 20000
  // - 7 = 19993 and 10 + 7 = 17.
  await act(await pending('100'), 'cancel');
  await control('clock', { advance: PENDING_TIME });
  expect([ann.balance('USDT'), frozen(), bob.balance('USDT')]).toEqual(['19993', '0', '17']);
});

// It doesn't matter which side is frozen. The check happens when the pending time is over, after
// the money has already left ann's available balance, so the 7 has to be given back.
test.each(['ann', 'bob'])(
  'a pending transfer comes back when the account of %s is frozen',
  async (name) => {
    const { ann, bob, control, pending } = await start();
    await pending('7');
    await control('account', { email: `${name}@korvex.test`, account: { state: 'frozen' } });
    await control('clock', { advance: PENDING_TIME });
    expect([ann.balance('USDT'), bob.balance('USDT')]).toEqual(['20000', '10']);
  },
);

test('what can’t be sent is refused', async () => {
  const { ann, bob, create } = await start();
  // The amounts are zero, one with nine decimals, one in a currency ann has none of, and one that
  // her 20000 would cover but that is 0.01 over the day's limit of 10000. EUR fails on the
  // currency although she holds 50.
  const cases: [string, object, string][] = [
    ['0', {}, 'amount'],
    ['1.000000001', {}, 'amount'],
    ['1', { currency: 'BTC' }, 'amount'],
    ['1', { currency: 'EUR' }, 'currency'],
    ['10000.01', {}, 'amount'],
  ];
  for (const [amount, more, field] of cases) {
    // Comparing the whole list of keys also proves that no second field is complained about.
    expect(Object.keys((await create(amount, more)).errors)).toEqual([field]);
  }
  expect((await create('1', { userId: ann.account.externalId })).status).toBe(404);
  // Bob blocks the chat on his side, and that stops ann. This comes last because it makes even a
  // valid transfer fail.
  const chat = (await bob.post(`${PATH}/chats`, { userId: ann.account.externalId })).data;
  await bob.post(`${PATH}/chats/${chat.id}/block`);
  expect((await create('1')).status).toBe(403);
});

test('the day’s limit also holds for transfers that were created side by side', async () => {
  const { act, codes, control, create, exchange, pending } = await start();
  // Jumps to the start of the next day, so that both transfers fall on the same day whatever the
  // time was at the start.
  await control('clock', { advance: DAY - (exchange.clock.now() % DAY) });
  // Creation checks 6000 against an untouched limit, and so does the next one. Once the second is
  // confirmed, 10000 - 6000 = 4000 is left, and the confirmation of the first must notice that.
  const { id } = (await create('6000')).data;
  await pending('6000');
  expect((await act(id, 'confirm', await codes(id))).errors.amount).toEqual([
    'You can send 4000 USDT more today',
  ]);
  // A new day brings a new limit, and ann still has 14000 to send from.
  await control('clock', { advance: DAY });
  expect((await create('6000')).status).toBe(200);
});

test('strangers are found by whole nickname, and five chats can be pinned', async () => {
  const { me } = await start();
  const found = async (search: string) =>
    (await me.get(`${PATH}/search?search=${search}`)).data.user?.nickname;
  expect(await Promise.all(['BOB', 'bo', 'Alex', 'Savings'].map(found))).toEqual([
    'bob',
    undefined,
    undefined,
    undefined,
  ]);

  // The seed opens 24 chats and pins two, and this list leaves out the pinned ones: 22. With two
  // places taken, three more pins succeed and the fourth is refused.
  const chats = (await me.get(`${PATH}/chats?limit=50`)).data;
  expect(chats).toHaveLength(22);
  const statuses = [];
  for (const { id } of chats.slice(0, 4)) {
    statuses.push((await me.patch(`${PATH}/chats/${id}/pin`)).status);
  }
  expect(statuses).toEqual([200, 200, 200, 422]);
});

test('nearby are those within 100 m who were heard from lately', async () => {
  const { ann, bob, control, me } = await start();
  // From ann's latitude of 50.45, 0.001° is about 111 m, which is too far, and 0.0005° is about 56
  // m, which is near enough and is given as 60.
  await me.post(`${PATH}/location`, { lat: '50.451', long: '30.5' });
  await bob.post(`${PATH}/location`, { lat: '50.4505', long: '30.5' });
  const look = async () => (await ann.get(`${PATH}/location?lat=50.45&long=30.5`)).data;
  expect(await look()).toEqual([
    { userId: bob.account.externalId, userName: 'bob', color: expect.any(String), distance: 60 },
  ]);
  // Looking renews ann's own presence but not bob's, so he drops out.
  await control('clock', { advance: PRESENCE_TIME + 1 });
  expect(await look()).toEqual([]);
});
