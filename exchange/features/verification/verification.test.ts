/** @jest-environment node */
import { HOUR } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';
import { REVIEW_TIME } from './Verifications';

const email = 'unverified@korvex.test';
const FIAT = 'global-basic-fiat-eu';
const FORM = {
  address: 'Hauptplatz 1, Graz',
  dateOfBirth: '1990-01-31',
  firstName: 'Nina',
  lastName: 'Berger',
  nationality: 'Austrian',
};

/**
 * Starts an exchange for the account that has begun nothing, and adds shorthands for the calls
 * which the tests repeat.
 */
async function start() {
  const running = await testExchangeStart(email);
  const { me, url } = running;
  const tokenAsk = (tierId: string, country = 'AUT') => me.post('/v2/tiers', { country, tierId });
  const documentSend = async (token: string) => {
    // This goes by plain `fetch`, because the token alone names the account and the tier.
    const { status } = await fetch(`${url}/provider/identity/documents`, {
      method: 'POST',
      headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
      body: '{"size":1}',
    });
    return status;
  };
  const statusOf = async (id: string) =>
    (await me.get('/v2/tiers')).data.find((tier: { id: string }) => tier.id === id).state.status;
  const deposit = async () => (await me.get('/v2/settings')).data.permissions.deposit;
  return { ...running, deposit, documentSend, statusOf, tokenAsk };
}

test('a tier is handed in by its last step, in order, and opens deposits once approved', async () => {
  const { control, deposit, documentSend, me, statusOf, tokenAsk } = await start();
  // No tier has been begun yet, so none waits for the form, and even a complete form gets 409.
  expect((await me.post('/v2/tiers/forma', FORM)).status).toBe(409);
  expect(await documentSend((await tokenAsk(FIAT)).data.accessToken)).toBe(200);
  // The basic tier asks for the same document step, but stays untouched: a token counts for the
  // tier it was made for.
  expect([await statusOf(FIAT), await statusOf('global-basic')]).toEqual([
    'applied',
    'not_started',
  ]);

  // The first two are not dates in the form the server reads: February has no 31st, and the other
  // is ten characters long but in the wrong order. The third is a real date, but too recent for
  // the age limit of 18.
  for (const dateOfBirth of ['1990-02-31', '31.01.1990', `${new Date().getFullYear() - 5}-01-01`]) {
    const { errors } = await me.post('/v2/tiers/forma', { ...FORM, dateOfBirth });
    expect(errors).toHaveProperty('dateOfBirth');
  }
  // The refused forms above completed no step, so the tier still waits for this one.
  await me.post('/v2/tiers/forma', FORM);
  expect([await statusOf(FIAT), await deposit()]).toEqual(['submitted', 'disabled']);
  expect((await tokenAsk(FIAT)).status).toBe(409);

  // Advancing by exactly the review time is enough for the decision to fall.
  await control('clock', { advance: REVIEW_TIME });
  expect([await statusOf(FIAT), await deposit()]).toEqual(['completed', 'enabled']);
});

test('tokens are refused to some, expire, and a decision outlasts the review', async () => {
  const { control, documentSend, statusOf, tokenAsk } = await start();
  // The country is checked before the tier, so 422 comes although the tier itself could be begun.
  expect((await tokenAsk('global-basic', 'USA')).status).toBe(422);
  expect((await tokenAsk('global-qes')).status).toBe(403);

  const { data } = await tokenAsk('global-basic');
  // An hour is well past the ten minutes that a token lives.
  await control('clock', { advance: HOUR });
  expect(await documentSend(data.accessToken)).toBe(401);

  await documentSend((await tokenAsk('global-basic')).data.accessToken);
  // The documents above started a review. This decision comes first, and the end of the review
  // must not replace it with an approval.
  await control('kyc-tier', { email, status: 'rejected' });
  await control('clock', { advance: REVIEW_TIME });
  expect(await statusOf('global-basic')).toBe('rejected');
});

test('a business applies through its link, once', async () => {
  const { control, me } = await start();
  const status = async () => (await me.get('/v2/kyb/info')).data.status;
  const { link } = (await me.post('/v2/kyb/link')).data;
  expect(await status()).toBe('inited');
  await fetch(link, { method: 'POST' });
  expect(await status()).toBe('pending');
  // The POST above used the link up, so opening the page again finds no ticket.
  expect((await fetch(link)).status).toBe(410);
  await control('clock', { advance: REVIEW_TIME });
  expect(await status()).toBe('approved');
});

test('no money comes or goes before a tier is approved', async () => {
  const { control, me } = await start();
  await control('balance', { email, wallet: 'main', ticker: 'USDT', amount: '500' });
  const usdt = { ticker: 'USDT', network: 'ERC20' };
  const address = '0x52908400098527886e0f7030069857d2e4169ee7';
  const { token } = await control('express-token');
  const { id } = await control('kx-pay', { email });
  const requests: Record<string, object> = {
    '/v2/deposit/address': usdt,
    '/v2/deposits': { amount: '40', paymentMethod: 'EUR_IVY_OPEN_BANKING' },
    '/v2/deposits/sepa-account': {},
    '/v2/crypto-buy/deposits/EUR_IVY_OPEN_BANKING/BTC': { amount: '40', isTermsAccepted: true },
    '/v2/p2p/deposits': { amount: '4000', currencyFrom: 'UAH', currencyTo: 'USDT' },
    '/v2/p2p/withdraws': { amount: '100', currencyFrom: 'USDT', currencyTo: 'UAH' },
    '/v2/withdraw': { ...usdt, address, amount: '100' },
    [`/v2/express-withdraw/${token}`]: {},
    [`/v2/kx-pay/${id}/approve`]: {},
  };
  const refusedPaths = async () => {
    const paths = [];
    for (const [path, body] of Object.entries(requests)) {
      // Counts refusals by their message alone. Once the tier is approved, a request may still
      // fail for some other reason without being listed here.
      if ((await me.post(path, body)).message === 'Verify your identity first') paths.push(path);
    }
    return paths;
  };

  await control('kyc-tier', { email, status: 'submitted' });
  // Being submitted is not enough. The comparison also fixes the order, since the paths are tried
  // one after another in the order of `requests`.
  expect(await refusedPaths()).toEqual(Object.keys(requests));
  // The full balance shows that none of the refused requests took money.
  expect(me.balance('USDT')).toBe('500');
  await control('kyc-tier', { email, status: 'completed' });
  expect(await refusedPaths()).toEqual([]);
});
