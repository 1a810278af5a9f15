/** @jest-environment node */
import type { CryptoCardTransactionRecord } from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import { DAY, MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';
import { PROVIDER_REVIEW_TIME } from './CardAccounts';

const API = '/crypto-card/v2';
const email = 'ann@korvex.test';
const deliveryAddress = {
  address1: 'Pikk 1',
  address2: '4',
  city: 'Tallinn',
  country: 'EST',
  postalCode: '10123',
};

/** Ann, who holds a virtual card. */
async function holderStart(main: Record<string, string>, currency = 'EUR') {
  // Each call starts an exchange of its own, so tests share no balances or clock. The result keeps
  // `me`, a second signed-in user, and `guest` beside Ann.
  const started = await testExchangeStart();
  const { control, signIn } = started;
  const ann = await signIn(email, { main });
  const { accountId, cardIds } = await control('card-grant', { email, currency });
  const account = `${API}/accounts/${accountId}`;
  // `more` is spread last, so a test can name another card, merchant or channel, or override the
  // currency.
  const pay = (amount: string, more: object = {}) =>
    control('card-pay', { email, amount, currency, ...more });
  return { ...started, ann, account, card: `${account}/cards/${cardIds[0]}`, pay };
}

describe('opening an account', () => {
  test('takes the terms and a verified identity, then waits for the provider', async () => {
    const { control, me, signIn } = await testExchangeStart('totp@korvex.test');
    const open = async (user = me) =>
      (await user.post(`${API}/accounts`, { provider: 'wallester' })).code;
    const stranger = await signIn('unverified@korvex.test');
    // The terms are asked for before the identity: `me` has a verified one and is still refused
    // with the code for missing terms.
    expect(await open()).toBe('ACC010');
    // No body is sent, which accepts the whole list. The unverified user then gets past the terms
    // and stops at the identity check.
    for (const user of [me, stranger]) await user.post(`${API}/providers/wallester/terms`);
    expect(await open(stranger)).toBe('ACC022');
    expect(await open()).toBeUndefined();
    // The account is already waiting, so a second application is refused.
    expect(await open()).toBe('ACC006');

    const [{ accountId, status }] = (await me.get(`${API}/accounts`)).data;
    const order = () => me.post(`${API}/accounts/${accountId}/cards`, { cardType: 'virtual' });
    // While the account is pending, an order is turned down with a conflict.
    expect([status, (await order()).status]).toEqual(['pending', 409]);
    await control('clock', { advance: PROVIDER_REVIEW_TIME });
    // The same order passes once the provider's time is over, and the one right after it fails, as
    // the account then has a virtual card.
    expect([(await order()).status, (await order()).status]).toEqual([200, 409]);
  });

  test('in dollars takes a passed check; the third failed one rejects the application', async () => {
    const { me, url } = await testExchangeStart('totp@korvex.test');
    // Gives the error code, which is undefined when the call succeeds.
    const complete = async () => (await me.post(`${API}/kyc/session/complete`)).code;
    const check = async (result: string) => {
      const { frameUrl } = (await me.post(`${API}/kyc/session`)).data;
      // `me.post` takes a path, so the exchange's own address is cut off the front of the frame's.
      await me.post(frameUrl.replace(url, ''), { result });
      return complete();
    };
    const open = () => me.post(`${API}/accounts`, { provider: 'brenholt' });
    // Completing without having opened a session has a code of its own.
    expect(await complete()).toBe('ACC023');
    // The elements of the array are awaited one after another, so the failures add up in order:
    // two ask for another try, and the third has the code for a rejected application.
    expect([await check('failed'), await check('failed'), await check('failed')]).toEqual([
      'ACC024',
      'ACC024',
      'ACC033',
    ]);
    // The rejection lasts until a check is passed, so the account can't be opened yet.
    expect((await open()).code).toBe('ACC024');
    // A passed check clears the way after a rejection, but completing it still needs the accepted
    // terms.
    expect(await check('passed')).toBe('ACC010');
    await me.post(`${API}/providers/brenholt/terms`);
    // The passed result is kept, so completing again after the terms takes no new session.
    expect(await complete()).toBeUndefined();
    expect((await open()).data.status).toBe('pending');
  });

  test('in dollars goes through while the euro account waits for a new document', async () => {
    const { ann, control, url } = await holderStart({});
    // Puts the euro account into a state that waits for a check as well, to show that the two
    // accounts don't block each other.
    await control('card-status', { email, status: 'kyc_document_expiring' });
    const { frameUrl } = (await ann.post(`${API}/kyc/session`)).data;
    await ann.post(frameUrl.replace(url, ''), { result: 'passed' });
    // The app completes the check again after the terms.
    for (const step of ['kyc/session/complete', 'providers/brenholt/terms', 'kyc/session/complete'])
      expect((await ann.post(`${API}/${step}`)).status).toBeLessThan(300);
    const opened = await ann.post(`${API}/accounts`, { provider: 'brenholt' });
    expect(opened.data.status).toBe('pending');
  });
});

test('a physical card is charged once, after every check, and is activated when it has been sent', async () => {
  const { account, ann, control } = await holderStart({ EUR: '30' });
  // The defaults make an order that passes; `more` comes last and replaces one part at a time.
  const order = (more: object = {}) =>
    ann.post(`${account}/cards`, {
      cardType: 'physical',
      chargeCurrency: 'EUR',
      pin: '2749',
      aggregator: 'Express courier',
      deliveryAddress,
      ...more,
    });
  // Two PINs that are too easy, a referral code that nobody has, and a country without delivery.
  // Each has to be refused before money moves, or the balance checked further down would be off.
  for (const wrong of [
    { pin: '1234' },
    { pin: '7777' },
    { referralId: 'NOBODY' },
    { deliveryAddress: { ...deliveryAddress, country: 'USA' } },
  ]) {
    expect((await order(wrong)).status).toBe(422);
  }
  // Ann holds no USDT, so a sound order fails on the balance, and it mustn't leave a card behind
  // that would block the next one.
  expect((await order({ chargeCurrency: 'USDT' })).code).toBe('BLC001');
  const { id } = (await order()).data;
  // 30 less 22 for the card leaves 8. The repeated order is tried before the balance is read, so a
  // second charge would show.
  expect([(await order()).status, ann.balance('EUR')]).toEqual([409, '8']);

  const activate = () => ann.patch(`${account}/cards/${id}`, { status: 'activate' });
  // The card hasn't been sent yet, so it can't be activated.
  expect((await activate()).status).toBe(409);
  await control('clock', { advance: 2 * DAY });
  expect((await ann.get(`${API}/cards/${id}/delivery`)).data.status).toBe('delivered');
  expect((await activate()).data.status).toBe('active');
  // The PIN chosen with the order is the one the card ends up with.
  expect((await ann.get(`${account}/cards/${id}/pin`)).data.pin).toBe('2749');
});

test('a PIN change and a reactivation take their fees, or change nothing', async () => {
  // The amount covers one PIN change and one reactivation, 5.5 together, and leaves 0.2, too
  // little for a further PIN change.
  const { ann, card, control } = await holderStart({ EUR: '5.7' });
  await ann.put(`${card}/pin`, { pin: '2749' });
  await control('card-status', { email, status: 'closed' });
  // A closed account goes straight back to `finished` once the fee is paid.
  expect((await ann.post(`${API}/reactivation`, { currency: 'EUR' })).data.status).toBe('finished');
  expect((await ann.put(`${card}/pin`, { pin: '9052' })).code).toBe('BLC001');
  // The refused change took nothing and left the first PIN in place. Reading the PIN also shows
  // that the card works again after the reactivation.
  expect([ann.balance('EUR'), (await ann.get(`${card}/pin`)).data.pin]).toEqual(['0.2', '2749']);
});

test('nobody reads or changes another user’s card', async () => {
  const { account, card, control, guest, me } = await holderStart({ EUR: '50' });
  // Leaves an open approval request, so that its address can be tried by the others too.
  const { id } = await control('card-3ds', { email, amount: '5' });
  for (const path of [
    `${card}/details`,
    `${card}/pin`,
    `${account}/transactions`,
    `${API}/3ds/${id}`,
  ]) {
    // A signed-in stranger gets 404, as if the card didn't exist, while a guest is asked to sign
    // in.
    expect([(await me.get(path)).status, (await guest.get(path)).status]).toEqual([404, 401]);
  }
  // Writing is checked apart from reading: a stranger can't approve the payment either.
  expect((await me.patch(`${API}/3ds/${id}`, { status: 'approve' })).status).toBe(404);
});

describe('a payment', () => {
  test('runs over into the next currency, all or nothing; a cancelled one gives the same coins back', async () => {
    // The bitcoin is there to stay untouched: it isn't among the currencies that pay, so 40 is
    // declined though Ann's whole balance is worth far more.
    const { ann, control, exchange, pay } = await holderStart({ EUR: '10', USDT: '20', BTC: '1' });
    const held = () => [ann.balance('EUR'), ann.balance('USDT')];
    expect((await pay('40')).declineReason).toBe('insufficient_funds');
    // A declined payment doesn't take the part that could have been paid.
    expect(held()).toEqual(['10', '20']);

    const { paidWith = [], status } = await pay('15');
    expect([status, paidWith[0]]).toEqual(['pending', { asset: 'EUR', amount: '10' }]);
    // The euros cover 10 of the 15, and the missing 5 are taken in USDT at the market rate. The
    // comparison leaves room for rounding.
    expect(Number(paidWith[1]!.amount)).toBeCloseTo(5 * Number(exchange.markets.rate('EUR')), 1);
    expect(held()).toEqual(['0', new Decimal(20).minus(paidWith[1]!.amount).toFixed()]);
    // Each coin used makes a withdrawal of its own, so one payment appears twice in the history.
    expect(exchange.withdrawals.of(ann.account).map(({ type }) => type)).toEqual([
      'crypto_card',
      'crypto_card',
    ]);
    await control('card-settle', { email, status: 'cancelled' });
    // The coins come back in the amounts taken, not converted again at the rate of the moment.
    expect(held()).toEqual(['10', '20']);
  });

  test('is declined by a switch, a blocked merchant, a limit and a closed account', async () => {
    const { account, ann, card, control, pay } = await holderStart({ EUR: '500' });
    const reason = async (amount: string, more?: object) => (await pay(amount, more)).declineReason;
    // Serves two checks: its merchant is blocked through its id, and its amount counts towards the
    // daily limit set afterwards.
    const { id } = await pay('50', { channel: 'cash', merchant: 'ATM' });
    await ann.patch(`${card}/security`, { name: 'contactless', value: 0 });
    await ann.post(`${account}/transactions/${id}/block-merchant`);
    await ann.patch(`${card}/limits`, { daily: '60' });
    // One cent above the ceiling of 2000 is refused, and the limit of 60 stays in force for what
    // follows.
    expect((await ann.patch(`${card}/limits`, { daily: '2000.01' })).status).toBe(422);

    expect(await reason('1', { channel: 'contactless' })).toBe('channel_off');
    expect(await reason('1', { merchant: 'ATM' })).toBe('merchant_blocked');
    // The cash has used 51 of the limit, with its fee.
    expect([await reason('9.01'), await reason('9')]).toEqual(['limit_exceeded', null]);
    await control('card-status', { email, status: 'closed' });
    // 500 less 51 and 9 is 440: none of the declined payments cost anything.
    expect([await reason('1'), ann.balance('EUR')]).toEqual(['card_inactive', '440']);
  });

  test('with 3-D Secure charges once it is approved, once, and only in time', async () => {
    const { ann, control } = await holderStart({ EUR: '100' });
    const ask = async (amount: string) => (await control('card-3ds', { email, amount })).id;
    const answer = async (id: string, status: string) =>
      (await ann.patch(`${API}/3ds/${id}`, { status })).status;
    // Four open requests: the last asks for more than the balance, and the third is left
    // unanswered until its time has run out.
    const [approved, rejected, late, tooMuch] = [
      await ask('10'),
      await ask('20'),
      await ask('30'),
      await ask('200'),
    ];
    // Asking for approval neither takes nor reserves money.
    expect(ann.balance('EUR')).toBe('100');
    // The second approval meets a request that has been answered, so it can't charge again.
    expect([await answer(approved, 'approve'), await answer(approved, 'approve')]).toEqual([
      200, 409,
    ]);
    expect([await answer(rejected, 'reject'), await answer(tooMuch, 'approve')]).toEqual([
      200, 422,
    ]);
    // The match needs a list of just one entry, so the approved, the rejected and the unaffordable
    // request are all gone from it.
    expect((await ann.get(`${API}/3ds`)).data).toMatchObject([{ id: late }]);
    // A request lasts no longer than 15 minutes. After that the approval gets 410, and the balance
    // shows just the 10 that was approved in time.
    await control('clock', { advance: 15 * MINUTE });
    expect([await answer(late, 'approve'), ann.balance('EUR')]).toEqual([410, '90']);
  });

  test('with a dollar card’s code is made at the shop, not in the app', async () => {
    const { ann, control } = await holderStart({ USD: '100' }, 'USD');
    // The control returns the code, since a dollar card's holder types it at the shop.
    const { code, id } = await control('card-3ds', { email, amount: '10', currency: 'USD' });
    // The app can't approve this kind of request; it can just report that the holder went on to
    // the shop's page.
    expect((await ann.patch(`${API}/3ds/${id}`, { status: 'approve' })).status).toBe(422);
    await ann.patch(`${API}/3ds/${id}`, { status: 'external_site' });
    // Choosing the shop's page moves no money; the code entered there does.
    expect(ann.balance('USD')).toBe('100');
    await control('card-3ds-code', { email, id, code: code! });
    expect(ann.balance('USD')).toBe('90');
  });

  test('closes a disposable card, which a fee replaces', async () => {
    const { account, ann, pay } = await holderStart({ EUR: '20' });
    const { id } = (
      await ann.post(`${account}/cards`, { cardType: 'disposable', chargeCurrency: 'EUR' })
    ).data;
    // The first payment closes the card, so the same payment right after it is declined although
    // the balance would cover it.
    expect([
      (await pay('5', { cardId: id })).status,
      (await pay('5', { cardId: id })).status,
    ]).toEqual(['pending', 'declined']);
    // The number of the used card is no longer shown either.
    expect((await ann.get(`${account}/cards/${id}/details`)).code).toBe('CRD001');
    const { data: fresh } = await ann.post(`${API}/disposable/replace`, { chargeCurrency: 'EUR' });
    // The replacement takes the place of the closed card, which has left the list.
    expect((await ann.get(`${account}/cards`)).data).toMatchObject([
      { type: 'virtual' },
      { id: fresh.id, status: 'active' },
    ]);
    // 20 less the payment of 5 leaves 15; the card and its replacement cost the other 2 together.
    expect(ann.balance('EUR')).toBe('13');
  });
});

test('cashback comes with settling, shrinks with refunds and is claimed once, from 5 EUR', async () => {
  const { account, ann, control, pay } = await holderStart({ EUR: '500' });
  const balance = async () => (await ann.get(`${account}/cashback`)).data;
  const claim = () => ann.post(`${account}/cashback/claim`);
  // Groceries are left out on purpose: the second payment below must earn nothing.
  await ann.put(`${account}/cashback/categories`, { categoryIds: ['taxi', 'food', 'pets'] });
  const { id } = await pay('100', { category: 'taxi' });
  await pay('100', { category: 'groceries' });
  // Both payments are still pending, and cashback isn't counted until they settle.
  expect((await balance()).amount).toBe('0');
  await control('clock', { advance: DAY });
  await control('card-refund', { email, id, amount: '20' });
  // 500 less two payments of 100 plus the refund of 20 is 320. The claim fails because the
  // cashback is still below 5.
  expect([ann.balance('EUR'), (await claim()).status]).toEqual(['320', 422]);
  // After the refund 80 of the taxi fare counts, and at 5 percent that makes 4, so 1 is missing.
  expect(await balance()).toMatchObject({ amount: '4', leftToClaim: '1' });

  // From here on new payments earn the global percentage: 100 brings 1, which makes up the 5. The
  // first payment keeps the percentage it was made with.
  await ann.patch(`${account}/settings`, { name: 'use_global_cashback_percent', value: 1 });
  await pay('100', { category: 'taxi' });
  // Settles the latest payment at once, without moving the clock.
  await control('card-settle', { email });
  const { data: paid } = await claim();
  // The cashback is paid out in USDT, of which Ann had none, so her balance equals the claimed
  // amount. The claim empties the cashback, and the second one fails.
  expect([(await claim()).status, ann.balance('USDT')]).toEqual([422, paid.amount]);
  expect((await ann.get(`${account}/cashback/totals`)).data).toMatchObject({
    allTime: '5',
    claimed: '5',
  });
  // What was claimed and then refunded has to be earned once more.
  await control('card-refund', { email, id, amount: '40' });
  // Now 40 of the first payment counts and earns 2, with 1 from the last one, against 5 already
  // claimed. The 2 too many come on top of the threshold of 5, which makes 7, and the amount shown
  // stops at 0.
  expect(await balance()).toMatchObject({ amount: '0', leftToClaim: '7' });
});

test('pizza day pays its prize once, when both targets are met', async () => {
  const { account, ann, control, pay } = await holderStart({ EUR: '500' });
  await ann.post(`${account}/activities/bitcoin_pizza_day/approve`);
  // Fifteen payments of 19 come to 285, which doesn't win the prize even once they have settled.
  for (let count = 0; count < 15; count += 1) await pay('19');
  await control('clock', { advance: DAY });
  expect(ann.balance('BTC')).toBe('0');
  // The two payments bring the total to 315 and are due to settle together, so a prize that wasn't
  // marked as paid would come twice.
  await Promise.all([pay('15'), pay('15')]);
  await control('clock', { advance: DAY });
  expect(ann.balance('BTC')).toBe('0.001');
});

test('a conversion takes all of its assets from the trade balance, or none', async () => {
  const { account, ann, exchange } = await holderStart({ USDT: '100', ETH: '1' });
  for (const [ticker, amount] of [
    ['USDT', '50'],
    ['ETH', '0.5'],
  ] as const) {
    // A conversion draws on the trade balance, so the coins have to be moved there from the main
    // one first.
    exchange.transfers.make({ account: ann.account, from: 'main', to: 'spot', ticker, amount });
  }
  const convert = (eth: string) =>
    ann.post(`${account}/convert`, {
      toAsset: 'EUR',
      fromAssets: [
        { asset: 'USDT', amount: '50' },
        { asset: 'ETH', amount: eth },
      ],
    });
  // There is enough USDT, which is listed first, but 0.1 ETH is missing. The USDT must still be
  // there in full, so nothing may be taken before all assets are checked.
  expect([(await convert('0.6')).code, ann.balance('USDT', 'spot')]).toEqual(['BLC001', '50']);
  const { data } = await convert('0.5');
  // The exact amounts empty both balances, and the euros that arrive match the amount in the
  // answer.
  expect(['USDT', 'ETH', 'EUR'].map((ticker) => ann.balance(ticker, 'spot'))).toEqual([
    '0',
    '0',
    data.amount,
  ]);
});

test('the issuer’s page opens once, without a session', async () => {
  const { ann, card } = await holderStart({}, 'USD');
  const { content_type, form_fields, method, url } = (await ann.get(`${card}/details-form`)).data;
  // Plain `fetch` sends the form as a browser frame would, without Ann's session. The fields from
  // the answer are all that opens the page.
  const open = () =>
    fetch(url, {
      method,
      headers: { 'content-type': content_type },
      body: new URLSearchParams(form_fields).toString(),
    });
  // The page holds the card's 16 digits in a hidden element for copying.
  expect(await (await open()).text()).toMatch(/id="copy-target" hidden>\d{16}</);
  // The same fields don't work twice, so a form that has been sent can't be replayed.
  expect((await open()).status).toBe(403);
});

test('maintenance lets everything be read and nothing be changed', async () => {
  const { ann, card, control } = await holderStart({});
  await control('card-maintenance', { isOn: true });
  expect((await ann.patch(`${card}/limits`, { daily: '5' })).status).toBe(423);
  // Reading goes on during maintenance, and the limit still has its starting value, so the refused
  // change left no trace.
  expect((await ann.get(`${card}/limits`)).data.daily.max).toBe('2000');
});

test('the demo account’s lists, statistics and report tell the same story', async () => {
  // Started without an address, the exchange signs `me` in as the demo account with the seeded
  // history.
  const { control, me } = await testExchangeStart();
  const account = `${API}/accounts/${(await me.get(`${API}/accounts`)).data[0].accountId}`;
  // Three pages of 100 are enough for the 250 seeded payments; the last one is half full.
  const pages = await Promise.all(
    [0, 100, 200].map((offset) => me.get(`${account}/transactions?limit=100&offset=${offset}`)),
  );
  const all: CryptoCardTransactionRecord[] = pages.flatMap(({ data }) => data);
  // The number is that of `DEMO_PAYMENTS`, and the five statuses come from the seeded events
  // beside the regular payments. A change to the seed has to be matched here.
  expect([all.length, new Set(all.map(({ status }) => status)).size]).toEqual([250, 5]);

  // Worked out from the list alone: payments that settled or still pend, with their fees and less
  // their refunds. Failed, cancelled and declined ones don't count as spent.
  const spent = Decimal.sum(
    ...all
      .filter(({ status }) => status === 'success' || status === 'pending')
      .map(({ account: { amount }, fee, refund }) =>
        Decimal.sum(amount, fee?.amount ?? 0).minus(refund?.amount ?? 0),
      ),
  );
  const months: { total: string }[] = (await me.get(`${account}/transactions/monthly`)).data;
  // The statistics, the sum of the months and the mailed report each have to reach this same
  // total; a rule on fees or refunds changed in one place alone shows up here.
  expect((await me.get(`${account}/transactions/statistics`)).data.total).toBe(spent.toFixed());
  expect(Decimal.sum(...months.map(({ total }) => total)).toFixed()).toBe(spent.toFixed());
  await me.post(`${account}/transactions/report`, {});
  expect(JSON.stringify(await control('mail', { email: me.account.email }))).toContain(
    `Spent: ${spent.toFixed(2)} EUR`,
  );
  // The demo account has claimed once and has since earned enough for the next claim.
  expect((await me.get(`${account}/cashback`)).data.leftToClaim).toBe('0');
});
