/** @jest-environment node */
import { DAY } from '../engine/clock';
import { Decimal } from '../engine/decimal';
import { CONFIRMING_TIME } from '../engine/money/Deposits';
import {
  depositDestination,
  destinationRead,
  feeCharge,
  Networks,
  withdrawalLimitCheck,
} from '../engine/money/networks';
import { SENDING_TIME } from '../engine/money/Withdrawals';
import { testExchangeStart } from '../testExchange';

/**
 * The controls find the user by this address, so it has to be the one that signs in.
 */
const email = 'ann@korvex.test';

/**
 * Returns the exchange's parts next to the signed-in user, so a test can call the engine directly
 * and still read the balance as the app does, over HTTP. The draft is a new object for each test,
 * so none can spoil it for another.
 */
async function annStart() {
  const { control, exchange, signIn } = await testExchangeStart();
  const ann = await signIn(email, { main: { USDT: '1000' } });
  const main = async () => (await ann.get('/v2/balances/main')).data.USDT;
  const draft = { account: ann.account, ticker: 'USDT', amount: '100', fee: '1' };
  return { ...exchange, ann, control, draft, main };
}

test('a deposit is credited once, after its confirmations', async () => {
  const { ann, control, deposits } = await annStart();
  const { id } = await control('deposit', { email, ticker: 'USDT', amount: '250' });
  const deposit = deposits.get(ann.account, id);
  // A quarter of the way: some confirmations are in, but the money is not.
  await control('clock', { advance: CONFIRMING_TIME / 4 });
  expect(deposit.confirmations?.actual).toBeGreaterThan(0);
  expect([deposit.status, ann.balance('USDT')]).toEqual(['pending', '1000']);

  // Far past the end on purpose. The next checks show that the count stops at 20 and that nothing
  // is credited a second time.
  await control('clock', { advance: DAY });
  expect(deposit).toMatchObject({ status: 'success', confirmations: { actual: 20, required: 20 } });
  // The clock jumped a whole day, yet the change bears the time at which it was due and not the
  // time of the jump.
  expect(deposit.changedAt - deposit.createdAt).toBe(CONFIRMING_TIME);
  // A finished deposit refuses a new status; otherwise the 250 could be credited again.
  await expect(control('deposit-status', { email, status: 'success' })).rejects.toThrow('finished');
  expect(ann.balance('USDT')).toBe('1250');
});

// One deposit for each reason, all given a full day, so none can pass for merely unfinished.
test('what is too small, lacks its memo, meets a closed network or is held is not credited', async () => {
  const { ann, control, deposits } = await annStart();
  await control('deposit', { email, ticker: 'USDT', amount: '4.99' });
  await control('deposit', { email, ticker: 'XRP', amount: '50', memo: null });
  // The network is closed before the deposit is made, so the deposit meets it closed.
  await control('network', { ticker: 'BTC', network: 'BTC', isDepositable: false });
  await control('deposit', { email, ticker: 'BTC', amount: '1' });
  await control('deposit', { email, ticker: 'USDT', amount: '50' });
  // Names no deposit, and the expected list shows that it changes the latest one, the 50 USDT.
  await control('deposit-status', { email, status: 'aml_frozen' });
  await control('clock', { advance: DAY });

  const statuses = deposits.of(ann.account).map(({ status }) => status);
  // The newest comes first. The test made four deposits; the fifth entry, the successful one, is
  // older than all of them.
  expect(statuses).toEqual(['aml_frozen', 'uncredited', 'uncredited', 'uncredited', 'success']);
  expect(['USDT', 'XRP', 'BTC'].map((ticker) => ann.balance(ticker))).toEqual(['1000', '0', '0']);
  expect((await ann.get('/v2/currencies/data')).data.BTC.isDepositable).toBe(false);
});

// Money on hold counts in the total while it cannot be spent, so the tests look at both the figure
// shown and what may leave.
test('a deposit that is credited but pending shows in the balance and cannot leave it', async () => {
  const { control, draft, main, transfers, withdrawals } = await annStart();
  await control('deposit', { email, ticker: 'USDT', amount: '250', hold: 'credited_pending' });
  await control('clock', { advance: CONFIRMING_TIME });
  expect(await main()).toMatchObject({ amount: '1250', pendingDepositAmount: '250' });
  // One cent more than the 1000 that are free, though the balance shows 1250. Both ways out,
  // withdrawal and transfer, have to refuse it.
  const more = { ...draft, amount: '1000.01' };
  expect(() => withdrawals.open(more)).toThrow('Not enough');
  expect(() => transfers.make({ ...more, from: 'main', to: 'spot' })).toThrow('Not enough');

  await control('deposit-status', { email, status: 'success' });
  // The total stays the same, as the 250 were in it already; just the pending part goes, and it is
  // then empty text, not `0`.
  expect(await main()).toMatchObject({ amount: '1250', pendingDepositAmount: '' });
});

test('a withdrawal moves nothing until it is confirmed, is frozen once, and then leaves', async () => {
  const { control, draft, events, main, withdrawals } = await annStart();
  const told: unknown[] = [];
  // Collects each balance event, so the last one can be checked. It is passed through JSON below
  // because the app receives text, not `Decimal` objects.
  events.listen(({ name, payload }) => name === 'balanceUpdate' && told.push(payload));
  const withdrawal = withdrawals.open(draft);
  // An unconfirmed withdrawal cannot be settled, and opening it has left the balance untouched.
  expect(() => withdrawals.settle(withdrawal)).toThrow('not confirmed');
  expect(await main()).toMatchObject({ amount: '1000', locked: '0' });

  withdrawals.send(withdrawal);
  // A second confirmation fails, so the 100 are not locked twice. The fee of 1 is part of that 100
  // and not added to it.
  expect(() => withdrawals.send(withdrawal)).toThrow('confirmed already');
  expect(await main()).toMatchObject({ amount: '900', locked: '100' });

  await control('clock', { advance: SENDING_TIME });
  expect(withdrawal.status).toBe('success');
  expect(await main()).toMatchObject({ amount: '900', locked: '0' });
  // The app clears what is locked on this type of event alone.
  expect(JSON.parse(JSON.stringify(told.at(-1)))).toMatchObject({
    type: 'freezeUpdate',
    locked: '0',
  });
});

// Each row gives the change, the final status, and what is then free and locked. Waiting keeps all
// 100 locked, canceling gives them back, and a partial 60 takes 60 from 1000 and frees the other
// 40, leaving 940.
test.each([
  [{ status: 'aml_wait' }, 'aml_wait', '900', '100'],
  [{ status: 'canceled' }, 'canceled', '1000', '0'],
  [{ status: 'success', amount: '60' }, 'partially', '940', '0'],
] as const)('a withdrawal on its way, set to %j', async (change, status, amount, locked) => {
  const { control, draft, main, withdrawals } = await annStart();
  const withdrawal = withdrawals.send(withdrawals.open(draft));
  await control('withdrawal-status', { email, ...change });
  // A day is more than the sending time, so a sending step still scheduled would show up by
  // overwriting the status.
  await control('clock', { advance: DAY });
  expect(withdrawal.status).toBe(status);
  expect(await main()).toMatchObject({ amount, locked });
});

test('every currency that can be held has a network, which takes its own addresses', async () => {
  const { ann, currencies, networks } = await annStart();
  const coins = currencies.filter(({ kind }) => kind === 'coin' || kind === 'stable');
  // Compared with an empty list instead of a count, so a failure names the currencies that lack a
  // network.
  expect(coins.filter(({ ticker }) => networks.of(ticker).length === 0)).toEqual([]);
  for (const network of networks.list) {
    // The exchange's own deposit address must pass the check for addresses typed in by a user, and
    // come back unchanged.
    const destination = depositDestination(network, ann.account);
    expect(destinationRead(network, destination)).toEqual(destination);
  }
});

describe('the table of networks', () => {
  // Built without an exchange: the table needs no clock or accounts for these checks.
  const networks = new Networks();
  const tron = networks.get('USDT', 'TRC20');
  const address = 'rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh';

  // The amounts lie just outside the limits, 9.99999999 under 10 and 500000.01 over 500000, so a
  // slightly wrong comparison would fail. A memo of one space counts as missing.
  test.each([
    ['Not a Tron', () => destinationRead(tron, { address: `0x${'a'.repeat(40)}` })],
    ['Enter the memo', () => destinationRead(networks.get('XRP', 'XRP'), { address, memo: ' ' })],
    ['minimum is 10', () => withdrawalLimitCheck(tron, new Decimal('9.99999999'))],
    ['maximum is 500000', () => withdrawalLimitCheck(tron, new Decimal('500000.01'))],
    ['paused', () => withdrawalLimitCheck(networks.get('USDT', 'BEP20'), new Decimal(100))],
  ])('refuses with "%s"', (message, check) => expect(check).toThrow(message));

  // The fee is not a plain percentage: 1.13 is about 0.9 percent of 123.45, while 26 is about 0.03
  // percent of 90000.
  test.each([
    ['123.45', '1.13'],
    ['90000', '26'],
  ])('takes from %s EUR a fee of %s', (amount, fee) => {
    const { withdrawFee } = networks.get('EUR', 'SEPA');
    // `toFixed` without an argument adds no zeros, so a whole fee reads `26` and not `26.00`.
    expect(feeCharge(withdrawFee, new Decimal(amount), 2).toFixed()).toBe(fee);
  });
});
