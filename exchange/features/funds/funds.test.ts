/** @jest-environment node */
import { DAY, HOUR } from '../../engine/clock';
import { addressMake } from '../../engine/money/networkTable';
import { SENDING_TIME } from '../../engine/money/Withdrawals';
import { testExchangeStart } from '../../testExchange';
import { HELD_DEPOSIT_ID } from '../moneyRecords';
import { Whitelists } from '../whitelist';
import { Allowances } from './allowances';
import { TRAVEL_RULE_REVIEW_TIME } from './travelRule';
import { CONFIRMATION_TIME } from './withdraw';

/**
 * Valid as it stands for the test customer, who holds 1000 USDT. Tests override single fields of
 * it.
 */
const REQUEST = {
  ticker: 'USDT',
  network: 'TRC20',
  amount: '100',
  address: addressMake('TRC20', 'a'),
};
const email = 'totp@korvex.test';

async function withdrawerStart() {
  const started = await testExchangeStart(email);
  const { control, me } = started;
  const create = (more = {}) => me.post('/v2/withdraw', { ...REQUEST, ...more });
  // Answers with the HTTP status alone. Fields in `wrong` replace the real codes.
  const confirm = async ({ id, type }: { id: string; type: string }, wrong = {}) => {
    // The authenticator's next code.
    await control('clock', { advance: 30_000 });
    // The codes are asked for by the draft's type and id, so they belong to this one withdrawal.
    const codes = await me.codes({ type, typeId: id });
    return (await me.post(`/v2/withdraw/${id}/confirm`, { ...codes, ...wrong })).status;
  };
  return { ...started, confirm, create };
}

type Withdrawer = Awaited<ReturnType<typeof withdrawerStart>>;

test('a withdrawal moves nothing until its owner confirms it, and then once', async () => {
  const { confirm, control, create, exchange, me, signIn } = await withdrawerStart();
  const { data: draft } = await create();
  expect(draft).toMatchObject({ fee: '1', receive: '99' });
  // Signing in without the email gives another customer, for whom the draft doesn't exist: 404 and
  // not 403.
  expect((await (await signIn()).post(`/v2/withdraw/${draft.id}/confirm`, {})).status).toBe(404);
  expect(await confirm(draft, { code: 'wrong' })).toBe(422);
  expect(me.balance('USDT')).toBe('1000');

  // The elements are awaited in order, so the second confirmation meets a withdrawal that is
  // already sent.
  expect([await confirm(draft), await confirm(draft)]).toEqual([200, 409]);
  await control('clock', { advance: SENDING_TIME });
  // The fee is part of the amount: 1000 − 100 leaves 900, and the recipient gets 99. Nothing may
  // stay frozen once the sending time is over.
  const { available, frozen } = exchange.ledger.holding(me.account, 'main', 'USDT');
  expect([available.toFixed(), frozen.toFixed()]).toEqual(['900', '0']);
});

test('what cannot be delivered or paid is refused under its field', async () => {
  const { create } = await withdrawerStart();
  const bank = {
    ticker: 'EUR',
    network: 'EUR_SEPA_CLEAR_JUNCTION',
    address: 'DE89370400440532013000',
  };
  // Each case breaks one rule and names the one field that must carry the error. The amounts sit
  // just outside the bounds: 9.99 is too little, and 1000.01 is a cent more than the balance. The
  // last IBAN has one check digit changed.
  const cases: [object, string][] = [
    [{ network: 'ERC20' }, 'address'],
    [{ network: 'BEP20', address: addressMake('BEP20', 'a') }, 'network'],
    [{ amount: '9.99' }, 'amount'],
    [{ amount: '1000.01' }, 'amount'],
    [{ ticker: 'XRP', network: 'XRP', address: addressMake('XRP', 'a') }, 'memo'],
    [bank, 'holder'],
    [{ ...bank, address: 'DE88370400440532013000', holder: 'Ann Lee' }, 'address'],
  ];
  for (const [more, field] of cases) {
    // The case itself is part of the comparison, so a failure shows which one it was.
    expect([more, Object.keys((await create(more)).errors ?? {})]).toEqual([more, [field]]);
  }
});

// Every change comes after the draft was accepted, so these statuses come from the second round of
// checks, at confirmation.
test.each<[string, (withdrawer: Withdrawer) => unknown, number]>([
  ['it has expired', ({ control }) => control('clock', { advance: CONFIRMATION_TIME }), 410],
  [
    'the asset is restricted',
    (w) => w.control('assets-restrict', { email, withdraw: ['USDT'] }),
    403,
  ],
  [
    'withdrawals are paused',
    (w) => w.control('withdrawals-restrict', { email, duration: DAY }),
    403,
  ],
  [
    'the network is closed',
    (w) => w.control('network', { ticker: 'USDT', network: 'TRC20', isWithdrawal: false }),
    422,
  ],
  [
    'the whitelist is on',
    ({ exchange, me }) =>
      Object.assign(exchange.product(Whitelists).of(me.account), { isEnabled: true }),
    422,
  ],
])('a withdrawal is not confirmed once %s', async (_, change, status) => {
  const withdrawer = await withdrawerStart();
  const { data: draft } = await withdrawer.create();
  await change(withdrawer);
  expect(await withdrawer.confirm(draft)).toBe(status);
  expect(withdrawer.me.balance('USDT')).toBe('1000');
});

test('the one free withdrawal of a day cannot be had twice', async () => {
  const { confirm, control, create, exchange } = await withdrawerStart();
  // Goes to the start of the next UTC day. Each confirmation advances the clock by 30 seconds, and
  // crossing midnight between two of them would renew the allowance.
  await control('clock', { advance: DAY - (exchange.clock.now() % DAY) });
  exchange.product(Allowances).daily = () => ({ freeWithdrawals: 1 });
  // Both drafts are opened while the free withdrawal is still unused, so both promise no fee.
  const [first, second] = [(await create()).data, (await create()).data];

  expect([first.fee, await confirm(first), await confirm(second)]).toEqual(['0', 200, 409]);
  // A fresh draft after the refusal is priced with the ordinary fee.
  expect((await create()).data.fee).toBe('1');
});

test('an express request is paid once, and not after its time', async () => {
  const { confirm, control, me } = await withdrawerStart();
  const pathMake = async () => `/v2/express-withdraw/${(await control('express-token', {})).token}`;
  const [path, late] = [await pathMake(), await pathMake()];
  // Two drafts for the same request; opening one doesn't reserve it.
  const [first, second] = [(await me.post(path, {})).data, (await me.post(path, {})).data];

  expect([await confirm(first), await confirm(second)]).toEqual([200, 409]);
  // Both requests are now past their hour. The paid one still reads as used, while the other can't
  // be opened any more.
  await control('clock', { advance: HOUR });
  expect((await me.get(path)).data.status).toBe('used');
  expect((await me.post(late, {})).status).toBe(410);
  // 1000 − 25, the control's default amount, with no fee.
  expect(me.balance('USDT')).toBe('975');
});

test('a held deposit is credited after its owner has answered the travel rule', async () => {
  const { control, me, signIn } = await testExchangeStart();
  const path = `/v2/travel-rule/deposit/${HELD_DEPOSIT_ID}`;
  const answer = { wallet: 'service', service: 'Acme', name: 'Ann Lee' };
  // The deposit belongs to the other customer, so this one can't find it.
  expect((await (await signIn(email)).post(path, answer)).status).toBe(404);
  // A blank service name is trimmed to nothing and refused. The deposit must still be waiting
  // after that, or the next answer would fail.
  expect((await me.post(path, { ...answer, service: ' ' })).status).toBe(422);
  expect((await me.post(path, answer)).status).toBe(200);
  expect((await me.post(path, answer)).status).toBe(409);

  await control('clock', { advance: TRAVEL_RULE_REVIEW_TIME });
  expect(me.balance('USDT')).toBe('6620.55');
  expect((await me.get(path)).data.isAnswered).toBe(true);
});

test('an address stays the same until a holder asks for a new one', async () => {
  const { exchange, me } = await testExchangeStart(email);
  const asked = { ticker: 'USDT', network: 'TRC20' };
  const read = (network = 'TRC20') => me.get(`/v2/deposit/address?ticker=USDT&network=${network}`);
  const first = (await read()).data.address;
  // A network closed for deposits is refused even for reading an address.
  expect((await read('BEP20')).status).toBe(422);
  // No allowance is granted by default, so the customer is refused and the address below has to be
  // unchanged.
  expect((await me.post('/v2/deposit/address', asked)).status).toBe(403);
  expect((await read()).data.address).toBe(first);

  exchange.product(Allowances).daily = () => ({ depositAddresses: 1 });
  const { data: next } = await me.post('/v2/deposit/address', asked);
  // Issues an address on another chain, which must neither replace the TRC20 one nor cost an
  // allowance.
  await read('ERC20');
  expect((await read()).data).toEqual({ ...next, newAddressesLeft: 0 });
  // The history is newest first, and the chain filter leaves out the ERC20 address.
  expect((await me.get('/v2/history/addresses?network=TRC20')).data).toMatchObject([
    { address: next.address },
    { address: first },
  ]);
});
