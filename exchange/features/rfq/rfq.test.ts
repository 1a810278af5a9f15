/** @jest-environment node */
import { MINUTE, SECOND } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';
import { Cards } from '../payments/cards';

const PATH = '/v2/convert/rfq';
const email = 'offer@korvex.test';
const WISH = { amount: '100', from: 'EUR', to: 'BTC' };

async function start() {
  // `me` is the session that this helper signs in for `email`; each test starts a fresh exchange,
  // so no quote or price carries over from one test to the next.
  const running = await testExchangeStart(email);
  const { control, exchange, me } = running;
  const cards = exchange.product(Cards);
  await control('price', { ticker: 'BTC', price: '100000' });
  // Hands in the CVV before each attempt and sends a body that matches `WISH`. `changes` replaces
  // single fields, so a test can pay the wrong amount or ticker.
  const pay = (changes: object = {}) => {
    const card = cards.saved(me.account)[0]!;
    cards.cvvReceive(card, '123');
    const body = { amount: '100', beneficiary: { cardToken: card.id }, ticker: 'EUR_CHECKOUT' };
    return me.post(`${PATH}/quote/pay`, { ...body, ...changes });
  };
  return { ...running, active: async () => (await me.get(`${PATH}/quote`)).data, pay };
}

test.each([
  ['the rate that was shown counts', (rate: string) => ({ rate }), true],
  ['a made-up rate doesn’t', () => ({ rate: '1' }), false],
  ['nor one that is said to be from another time', (rate: string) => ({ rate, late: 600 }), false],
])('a guest’s wish: %s', async (_name, claimOf, isHonoured) => {
  const { active, control, exchange, guest, me } = await start();
  const shown = (await guest.get(`${PATH}/rate?from=EUR&to=BTC`)).data.rate;
  const { rate, late = 0 }: { rate: string; late?: number } = claimOf(shown);
  const frontQuoteCreatedAt = exchange.clock.seconds() + late;
  // The price moves after the rate was shown. Without this a freshly worked out rate could equal
  // the shown one, and the comparison below would prove nothing.
  await control('price', { ticker: 'BTC', price: '120000' });
  await control('clock', { advance: 20 * MINUTE });

  await me.post(`${PATH}/quote`, { ...WISH, frontQuoteCreatedAt, rate });
  const { quote } = await active();
  expect(quote.rate === rate).toBe(isHonoured);
  // The hour counts from the claimed time even where the rate is refused: 60 minutes less the 20
  // that passed is 40, and a claim of 600 seconds ahead gives 50. Rounding absorbs the odd second.
  expect(Math.round(quote.secondsRemaining / 60)).toBe(40 + late / 60);
});

test('a quote is paid once, also when its time runs out while the bank thinks', async () => {
  const { active, control, me, pay } = await start();
  await me.post(`${PATH}/quote`, WISH);
  const { quote } = await active();
  // Both refusals leave the quote as it was, so the proper payment below can still go through.
  expect((await pay({ amount: '20' })).status).toBe(422);
  expect((await pay({ ticker: 'USD_CHECKOUT' })).status).toBe(422);

  await control('payment-hold', { email, isOn: true });
  await pay();
  // One minute more than the quote's hour, while the payment is on hold: a quote that is being
  // paid must not expire.
  await control('clock', { advance: 61 * MINUTE });
  expect((await active()).payment).toBe('processing');
  // While a payment is under way, neither a second payment nor a cancellation gets through.
  expect([(await pay()).status, (await me.delete(`${PATH}/quote`)).status]).toEqual([409, 409]);

  await control('payment-settle', { email });
  expect(await active()).toMatchObject({ lastQuoteStatus: 'paid', quote: null });
  expect(me.balance('BTC')).toBe(quote.receiveAmount);
  expect((await pay()).status).toBe(409);
});

test('a declined quote stays payable until it expires, and there is no second one', async () => {
  const { active, control, me, pay } = await start();
  await me.post(`${PATH}/quote`, WISH);
  await control('payment-hold', { email, isOn: true });
  await pay();
  await control('clock', { advance: 2 * SECOND });
  await control('payment-decline', { email });
  expect(await active()).toMatchObject({ lastQuoteStatus: 'unpaid', payment: 'declined' });

  // With the 2 seconds from before, this makes 60 minutes and 2 seconds, just past the expiry.
  await control('clock', { advance: 60 * MINUTE });
  expect(await active()).toMatchObject({ lastQuoteStatus: 'expired', quote: null });
  // Expiry ends both ways on: the old quote can't be paid, and the account can't ask for another.
  expect([(await pay()).status, (await me.post(`${PATH}/quote`, WISH)).status]).toEqual([409, 403]);
  expect(me.balance('BTC')).toBe('0');
});

test('who isn’t eligible is told why; with the feature off there is no offer at all', async () => {
  const { control, guest, signIn } = await start();
  const reasonOf = async (address?: string) =>
    (await (await signIn(address)).get(`${PATH}/eligibility`)).data.reason;
  expect(await reasonOf()).toBe('already_has_buy_crypto');
  expect(await reasonOf('family+1@korvex.test')).toBe('sub_account');
  expect(await reasonOf('family@korvex.test')).toBe('not_eligible_window');

  // The routes read the permission at each call, so the switch takes effect on an exchange that is
  // already running.
  await control('permissions', { permissions: { rfq: 'hidden' } });
  expect((await guest.get(`${PATH}/currencies`)).status).toBe(404);
});
