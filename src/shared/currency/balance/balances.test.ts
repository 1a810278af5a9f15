/*
 * Pins the arithmetic of balances, which are decimal texts: how they are cut, what can be spent,
 * and what pushed changes do to the main and total records. The shared currency cache is empty, so
 * no case leans on currency metadata.
 */
import { currencyCacheMake } from '../core/currencyCache';
import { balanceAmountCut, balanceLockedCut } from './balanceAmount';
import { balanceMainApply, balanceMainSpendable } from './balanceMain';
import { balanceTotalApply, balanceTotalCacheEntry } from './balanceTotal';
import type { BalanceUpdateEvent } from './balanceUpdateEvent';

const currencies = currencyCacheMake({});

const event = (balance: string, fields: Partial<BalanceUpdateEvent> = {}): BalanceUpdateEvent => ({
  ticker: 'BTC',
  type: 'deposit',
  balance,
  ...fields,
});

// Digits past the eighth are cut, not rounded: -1.999999999 would round to -2. At least two
// decimals stay, and the last row has more digits than a number can hold.
test.each([
  ['2', '2.00'],
  ['2.5', '2.50'],
  ['0.123', '0.123'],
  ['-1.999999999', '-1.99999999'],
  ['0.000000001', '0.00'],
  ['0.00000001', '0.00000001'],
  ['123456789012345678901234.123456789', '123456789012345678901234.12345678'],
])('%s is cut to %s', (value, expected) => {
  expect(balanceAmountCut(value)).toBe(expected);
});

test('nothing is locked below the smallest amount', () => {
  expect(['0.000000009', undefined, '0.00000001'].map(balanceLockedCut)).toEqual([
    undefined,
    undefined,
    '0.00000001',
  ]);
});

test.each([
  ['7', '0'],
  ['0.000000001', '5'],
  ['1.5', '3.5'],
  [undefined, '5'],
])('of 5 with %s pending, %s can be spent', (pendingDepositAmount, expected) => {
  expect(balanceMainSpendable({ amount: '5', pendingDepositAmount })).toBe(expected);
});

test('main events set the balance, what is locked and the hold', () => {
  // `note` shows that fields unknown to the events survive. KXT has no entry yet, so its hold
  // creates one with amount '0'.
  const balances = { BTC: { amount: '1.00', locked: '0.50', note: 'kept' } };
  const hold = event('10.00', { ticker: 'KXT-HOLD' });
  expect(balanceMainApply(balances, [event('2.00'), hold])).toEqual({
    BTC: { amount: '2.00', locked: '0.50', note: 'kept' },
    KXT: { amount: '0', hold: '10.00' },
  });
  const frozen = event('2.00', { type: 'freezeUpdate', locked: '0' });
  expect(balanceMainApply(balances, [frozen]).BTC?.locked).toBeUndefined();
});

// The amount has no sign, so the direction comes from the known main balance of 100: at 60,
// earnings go from 5 to 45; at 103, from 5 to 2; at 100 they stay.
test.each([
  ['lowers main', '60', '40', '45', '105'],
  ['raises main', '103', '3', '2', '105'],
  ['tells the balance that is known', '100', '40', '5', '105'],
])('an investment that %s moves the earnings', (_case, balance, amount, earn, total) => {
  const balances = { BTC: { ...balanceTotalCacheEntry('BTC'), main: '100', earn: '5' } };
  const events = [event(balance, { type: 'investment', amount })];
  const { BTC } = balanceTotalApply(balances, { events }, currencies);
  expect(BTC).toMatchObject({ main: balance, earn, total });
});

test('the total sums every wallet to the last digit', () => {
  // Margin is 5 - 1.5 = 3.5, without `ab` and `av`; with main 0.1 and spot 0.20000001 the total is
  // 3.80000001.
  const changes = {
    events: [event('0.1'), event('10', { ticker: 'KXT-HOLD' })],
    spot: { BTC: { available: '0.2', freeze: '0.00000001' } },
    collateral: [{ a: 'BTC', B: '5', b: '-1.5', ab: '9', av: '4' }],
  };
  const total = balanceTotalApply({}, changes, currencies);
  expect(total.BTC).toMatchObject({ spot: '0.20000001', margin: '3.5', total: '3.80000001' });
  expect(total.KXT).toMatchObject({ hold: '10', total: '10' });
});
