/** @jest-environment node */
import { MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';
import { Cards } from './cards';
import { BANK_ANSWER_TIME } from './Payments';
import { Wallet } from './wallet';

const ADDRESS = {
  firstName: 'Ann',
  lastName: 'Lee',
  country: 'LT',
  city: 'Vilnius',
  line1: 'Pylimo 1',
  zip: '01141',
};
const email = 'ann@korvex.test';

async function start() {
  const running = await testExchangeStart();
  const { exchange, url, control } = running;
  const ann = await running.signIn(email, { main: {} });

  // Makes the consent straight on the exchange, without the sheet, and parses the token's JSON
  // text into the object that a deposit request carries.
  const walletPayment = (amount: string, lastDigits: string) => {
    const consent = exchange
      .product(Wallet)
      .consent({ amount: new Decimal(amount), ticker: 'EUR', lastDigits });
    const googlePay = JSON.parse(consent.paymentMethodData.tokenizationData.token);
    return { amount, paymentMethod: 'EUR_GOOGLE_PAY', beneficiary: { googlePay } };
  };
  // Calls the card service with its own pass instead of Ann's session, so a test can hand in
  // another pass and look at the refusal.
  const cardService = async (
    method: string,
    path: string,
    body?: object,
    pass = exchange.userPasses.make(ann.account),
  ) => {
    const headers = { authorization: pass, 'content-type': 'application/json' };
    const answer = await fetch(`${url}/fiat-service/card${path}`, {
      method,
      headers,
      body: body && JSON.stringify(body),
    });
    return { status: answer.status, ...(await answer.json()) };
  };
  const cardAdd = async (cardNumber: string): Promise<string> =>
    (
      await cardService('POST', '', {
        cardNumber,
        expiryMonth: '07',
        expiryYear: '2099',
        isSaveCard: true,
      })
    ).data.token;
  // Bank answers wait on the exchange's clock, so moving it by exactly their delay makes them
  // arrive without real waiting.
  const bankAnswers = () => control('clock', { advance: BANK_ANSWER_TIME });
  const statusOf = async (id: string) => (await ann.get(`/v2/deposits/${id}`)).data.status;
  return { ...running, ann, bankAnswers, cardAdd, cardService, statusOf, walletPayment };
}

it('credits a wallet’s payment less the fee once, and only for the total that the sheet showed', async () => {
  const { ann, bankAnswers, walletPayment } = await start();
  const payment = walletPayment('100', '4242');
  // The token was consented for 10 while the request asks for 100, so it must be refused.
  expect(
    (await ann.post('/v2/deposits', { ...walletPayment('10', '4242'), amount: '100' })).status,
  ).toBe(422);
  expect((await ann.post('/v2/deposits', payment)).data.needRedirect).toBe(false);
  // The first use spent the token, so sending the very same payment again fails.
  expect((await ann.post('/v2/deposits', payment)).status).toBe(422);
  // The wallet's card ending in 0002 is the declined one. This payment is accepted at first but
  // must add nothing to the balance checked below.
  await ann.post('/v2/deposits', walletPayment('100', '0002'));
  await bankAnswers();
  // The fee on 100 is 1.5% plus 0.25, which is 1.75, so 98.25 arrives from the single payment that
  // went through.
  expect(ann.balance('EUR')).toBe('98.25');
});

it('takes the bank’s first word only, and lets an unanswered payment lapse', async () => {
  const { ann, control, me, statusOf } = await start();
  const pay = async () =>
    (await ann.post('/v2/deposits', { amount: '40', paymentMethod: 'EUR_IVY_OPEN_BANKING' })).data;
  // The action is a full address, of which only the path is posted, through Ann's own session.
  const decide = ({ action }: { action: string }, isApproved: boolean) =>
    ann.post(new URL(action).pathname, { isApproved });
  const [approved, declined, ignored] = [await pay(), await pay(), await pay()];
  // Each payment gets its first answer and then an approval. For the declined one that second
  // answer would turn it into a success if it counted.
  for (const [payment, first] of [
    [approved, true],
    [declined, false],
  ]) {
    await decide(payment, first);
    await decide(payment, true);
  }
  expect(await statusOf(ignored.id)).toBe('pending');
  // Another user's deposit is answered as if it did not exist, so the answer does not reveal that
  // the id is in use.
  expect((await me.get(`/v2/deposits/${ignored.id}`)).status).toBe(404);
  // After fifteen minutes the unanswered payment has lapsed, and the approval that follows must
  // leave it canceled.
  await control('clock', { advance: 15 * MINUTE });
  await decide(ignored, true);
  expect(await Promise.all([approved, declined, ignored].map(({ id }) => statusOf(id)))).toEqual([
    'success',
    'canceled',
    'canceled',
  ]);
  // One payment of 40 is credited. Its 0.5% would be 0.20, which the minimum fee lifts to 0.50,
  // leaving 39.5.
  expect(ann.balance('EUR')).toBe('39.5');
});

it('sells crypto by card to its owner, after the terms, the billing address and a fresh code', async () => {
  const { ann, bankAnswers, cardAdd, cardService, exchange, me } = await start();
  const told: unknown[] = [];
  exchange.events.listen(({ name, payload }) => name === 'cryptoBuyStatus' && told.push(payload));
  const cardToken = await cardAdd('5555555555554444');
  // Fields in more replace the defaults, and an undefined value drops out of the JSON, which is
  // how a test leaves the terms unaccepted.
  const buy = (more: object = {}) =>
    ann.post('/v2/crypto-buy/deposits/USD_CHECKOUT/USDT', {
      amount: '100',
      beneficiary: { cardToken },
      isTermsAccepted: true,
      ...more,
    });

  // The refusals come in a fixed order: terms, billing address, then security code. Each step
  // below supplies what the one before it asked for.
  expect((await buy({ isTermsAccepted: undefined })).message).toMatch(/terms/);
  expect((await buy()).message).toMatch(/billing address/);
  await ann.post('/v2/settings/billing-address', ADDRESS);
  expect((await buy()).errors).toHaveProperty('cvv');
  await cardService('PATCH', '/cvv', { token: cardToken, cvv: '123' });
  // Takes a card saved by another user. Ann may not pay with it, and the answer is the same 404 as
  // for an unknown card.
  const foreign = exchange.product(Cards).saved(me.account)[0]!.id;
  expect((await buy({ beneficiary: { cardToken: foreign } })).status).toBe(404);
  // The card is a Mastercard, whose minimum is 15, while Visa's terms would have let 14.99
  // through.
  expect((await buy({ amount: '14.99' })).errors).toEqual({ amount: ['The minimum is 15 USD'] });

  const { transactionId } = (await buy()).data;
  // The purchase used up the security code, so a new one is needed. The terms are not asked for
  // again, although this request leaves them out.
  expect((await buy({ isTermsAccepted: undefined })).errors).toHaveProperty('cvv');
  await bankAnswers();
  // Mastercard's fee on 100 is 2% plus 0.25, so 97.75 USD is left to spend. Zero digits of
  // precision allow a difference below 0.5, because the rate to USDT need not be exactly one.
  expect(Number(ann.balance('USDT'))).toBeCloseTo(97.75, 0);
  expect(told).toMatchObject([
    { externalId: transactionId, status: 'success', cryptoAmount: ann.balance('USDT') },
  ]);
});

it('keeps masks only, and serves nobody without a pass', async () => {
  const { cardAdd, cardService, control } = await start();
  const token = await cardAdd('4242424242424242');
  await cardService('PATCH', '/cvv', { token, cvv: '7319' });
  expect((await cardService('GET', '/list/chd')).data).toMatchObject([
    { cardNumber: '424242******4242' },
  ]);
  expect((await cardService('GET', '/list/chd', undefined, 'forged')).status).toBe(403);
  // The recorded requests must hold neither the full number nor the code. The quotes around 7319
  // keep the same digits inside a longer value from matching.
  expect(JSON.stringify(await control('requests', {}))).not.toMatch(/4242424242424242|"7319"/);
});

it('refuses restricted providers, unlinked wallets and unverified users', async () => {
  const { ann, control, signIn, walletPayment } = await start();
  const unverified = await signIn('unverified@korvex.test');
  expect((await unverified.post('/v2/deposits', walletPayment('50', '4242'))).status).toBe(403);
  // No Zen wallet is linked yet, and the message must tell the user to link one.
  expect(
    (await ann.post('/v2/deposits', { amount: '50', paymentMethod: 'EUR_ZEN' })).message,
  ).toMatch(/Link/);
  // The same wallet payment would pass for Ann until this restriction, so the 403 below comes from
  // it alone.
  await control('provider-restrict', { email, ids: ['EUR_GOOGLE_PAY'] });
  expect((await ann.post('/v2/deposits', walletPayment('50', '4242'))).status).toBe(403);
});

it('opens a SEPA account after a while, and credits what is sent to it', async () => {
  const { ann, control } = await start();
  const status = async () => (await ann.get('/v2/deposits/sepa-account')).data.status;
  expect(await status()).toBeNull();
  await ann.post('/v2/deposits/sepa-account', {});
  expect(await status()).toBe('pending');
  // Opening takes ten seconds of the exchange's clock, so a minute is more than enough.
  await control('clock', { advance: MINUTE });
  await control('sepa-transfer', { email, amount: '250' });
  // SEPA has a fee of 0%, so all 250 is credited.
  expect([await status(), ann.balance('EUR')]).toEqual(['open', '250']);
});
