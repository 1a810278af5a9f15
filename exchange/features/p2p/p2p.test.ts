/** @jest-environment node */
import { SENDING_TIME } from '../../engine/money/Withdrawals';
import { testExchangeStart } from '../../testExchange';
import { P2P_PAYING_TIME, P2P_RELEASE_TIME } from './P2pOrders';

const email = 'ann@korvex.test';
const requisite = { address: 'GE29NB0000000101904917' };
/**
 * At 2.82 GEL for one USDT this buys 35.460993 USDT.
 */
const PURCHASE = { amount: '100', currencyFrom: 'GEL', currencyTo: 'USDT', requisite };
/**
 * Three decimals on purpose: the payout of 112.8141 GEL has to be rounded down to 112.81.
 */
const SALE = { amount: '40.005', currencyFrom: 'USDT', currencyTo: 'GEL', requisite };

/**
 * The type and the file name always claim a PDF, so only the content can decide whether the
 * receipt is taken.
 */
function receipt(content = '%PDF-1.7'): FormData {
  const form = new FormData();
  form.append('file', new Blob([content], { type: 'application/pdf' }), 'receipt.pdf');
  return form;
}

/**
 * Ann starts with 50 USDT, from which all balances below are counted.
 */
async function start() {
  const running = await testExchangeStart();
  return { ...running, ann: await running.signIn(email, { main: { USDT: '50' } }) };
}

test('a deposit is credited once, after its owner’s real receipt', async () => {
  const { ann, control, me } = await start();
  const { data: order } = await ann.post('/v2/p2p/deposits', PURCHASE);
  const path = `/v2/p2p/receipts/${order.hash}`;
  expect(order).toMatchObject({ amount: '35.460993', status: 'unconfirmed' });

  // Another account, a wrong format and one byte too many are refused in turn. The balance after
  // the release time shows that none of them set the timer going.
  expect((await me.post(path, receipt())).status).toBe(404);
  expect((await ann.post(path, receipt('GIF89a'))).status).toBe(422);
  expect((await ann.post(path, receipt('%PDF'.padEnd(5_242_881)))).status).toBe(422);
  await control('clock', { advance: P2P_RELEASE_TIME });
  expect(ann.balance('USDT')).toBe('50');

  // The first receipt has exactly the largest size allowed. The second is a repeat and must not
  // credit again: 50 + 35.460993 stays 85.460993.
  for (const size of [5_242_880, 10]) {
    expect((await ann.post(path, receipt('%PDF'.padEnd(size)))).status).toBe(200);
    await control('clock', { advance: P2P_RELEASE_TIME });
    expect(ann.balance('USDT')).toBe('85.460993');
  }
});

test('a deposit without a receipt lapses, and a held one waits for its settlement', async () => {
  const { ann, control } = await start();
  const { data: late } = await ann.post('/v2/p2p/deposits', PURCHASE);
  const { data: held } = await ann.post('/v2/p2p/deposits', PURCHASE);
  // The hold has to be on before the receipt, which is when it is looked up.
  await control('p2p-hold', { email });
  await ann.post(`/v2/p2p/receipts/${held.hash}`, receipt());
  // Ends the paying time of both orders. The late one is cancelled, while the held one is pending
  // and so outlives its timer.
  await control('clock', { advance: P2P_PAYING_TIME });

  expect((await ann.post(`/v2/p2p/receipts/${late.hash}`, receipt())).status).toBe(410);
  expect(ann.balance('USDT')).toBe('50');
  // Settles 10 of the 35.460993 USDT, hence 60.
  await control('p2p-settle', { email, id: held.id, amount: '10' });
  expect(ann.balance('USDT')).toBe('60');
});

test('a withdrawal needs its own code, and the balance at its confirmation', async () => {
  const { ann, control } = await start();
  const { data: first } = await ann.post('/v2/p2p/withdraws', SALE);
  const { data: second } = await ann.post('/v2/p2p/withdraws', SALE);
  // By default the codes are made for the same sale; a different `typeId` asks for codes that
  // belong to another.
  const confirm = async (id: string, typeId = id) =>
    (
      await ann.post(
        `/v2/p2p/withdraws/${id}/confirm`,
        await ann.codes({ type: 'p2p-withdraw', typeId }),
      )
    ).status;
  expect(first.amount).toBe('112.81');

  expect(await confirm(first.id, second.id)).toBe(422);
  expect(ann.balance('USDT')).toBe('50');
  // The calls run one after another. The repeat finds the first sale confirmed already, and the
  // second sale needs 40.005 USDT when only 9.995 are left.
  expect([await confirm(first.id), await confirm(first.id), await confirm(second.id)]).toEqual([
    200, 409, 422,
  ]);
  await control('clock', { advance: SENDING_TIME });
  expect(ann.balance('USDT')).toBe('9.995');
});

test('orders are checked against limits, destinations, owners and restrictions', async () => {
  const { ann, control, me } = await start();
  const { data: card } = await me.post('/v2/p2p/cards', { cardNumber: '4242424242424242' });
  // Each entry changes one thing in a valid purchase. The last uses a card token that belongs to
  // the other account.
  const refusals = [
    [{ amount: '29.99' }, /minimum is 30 GEL/],
    [{ currencyTo: 'BTC' }, /doesn’t deal/],
    [{ requisite: { address: 'GE29NB0000000101904918' } }, /IBAN/],
    [{ amount: '500', currencyFrom: 'UAH', requisite: { cardToken: card.token } }, /card again/],
  ] as const;
  for (const [change, words] of refusals) {
    expect(JSON.stringify(await ann.post('/v2/p2p/deposits', { ...PURCHASE, ...change }))).toMatch(
      words,
    );
  }
  // Comes before the provider's restriction, which would refuse the sale as well and hide what is
  // tested here.
  await control('withdrawals-restrict', { email, duration: P2P_PAYING_TIME });
  expect((await ann.post('/v2/p2p/withdraws', SALE)).status).toBe(403);
  await control('provider-restrict', { email, ids: ['GEL_P2P_EXPRESS_WEPAY'] });
  expect((await ann.post('/v2/p2p/deposits', PURCHASE)).status).toBe(403);
});
