/*
 * Checks the rules of the transfer form as tables of plain values: which balances it starts with,
 * how amounts are cut, limited and split into own and borrowed funds, and when collateral may be
 * chosen. Limits are written as strings so that their digits reach the decimal arithmetic intact.
 */
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  type CollateralEntry,
  type TransferParams,
  transferAmountError,
  transferBorrowAmount,
  transferFormDefaults,
  transferIsCollateralAvailable,
  transferLimitsWithCreditLine,
  transferMax,
} from './transferForm';

test.each<[TransferParams, string]>([
  [{}, 'main>spot'],
  [{ to: 'margin' }, 'main>margin'],
  [{ to: 'main' }, 'spot>main'],
  [{ from: 'spot' }, 'spot>main'],
  [{ from: 'main', to: 'main' }, 'main>spot'],
])('the parameters %j start a transfer %s', (params, sides) => {
  const { from, to } = transferFormDefaults(params);
  expect(`${from}>${to}`).toBe(sides);
});

// The limit has more digits than a float tells apart.
const limits = { decimals: 8, own: '1000000000.00000001', withBorrow: '2000000000' };

// Digits past the eighth decimal are cut before any comparison: 0.000000009 becomes zero and
// counts as missing, and 1000000000.000000019 drops to exactly the own limit, so nothing is
// borrowed.
test.each([
  ['', false, 'transfer.amount.required', undefined],
  ['0.000000009', false, 'transfer.amount.required', undefined],
  ['1000000000.000000019', true, undefined, undefined],
  ['1000000000.00000002', false, 'transfer.amount.tooHigh', undefined],
  ['1000000000.00000002', true, undefined, '0.00000001'],
  ['2000000001', true, 'transfer.amount.tooHigh', '1000000000.99999999'],
])('"%s" with borrowing %s: error %s, borrows %s', (amount, isBorrow, error, borrowed) => {
  const values = { ...transferFormDefaults({ from: 'margin' }), amount, isBorrow };
  expect(transferAmountError(values, limits)).toBe(error);
  expect(transferBorrowAmount(values, limits)?.toFixed()).toBe(borrowed);
});

test('the maximum has no more decimals than the exchange takes of the currency', () => {
  const proceeds = { decimals: 2, own: '124.19958' };
  expect(transferMax(transferFormDefaults(), proceeds)?.toFixed()).toBe('124.19');
});

// The line needs 700 / 0.7 = 1000 behind it, which leaves 1000 of the 2000 spare. At a rate of 500
// that is 2 units, and the slack of 0.999 makes it 1.998. A smaller own amount stays as it is, and
// so does any amount at rate 0.
test('what a credit line needs behind it stays', () => {
  const line = { amount: '700', collateral: '2000', marginCallLTV: '0.7' };
  const most = (own: string, rate: number) =>
    transferLimitsWithCreditLine({ decimals: 8, own }, line, rate).own;
  expect([most('5', 500), most('0.5', 500), most('5', 0)]).toEqual(['1.998', '0.5', '5']);
});

test.each([
  [true, '0', 'enabled', false],
  [true, '0.00000001', 'hidden', true],
  [false, '0', 'disabled', true],
  [false, '0', 'hidden', false],
] as const)('collateral for fiat %s, balance %s, margin %s: %s', (isFiat, balance, margin, is) => {
  const currency = { isFiat } as CurrencyMeta;
  expect(transferIsCollateralAvailable(currency, { balance } as CollateralEntry, { margin })).toBe(
    is,
  );
});
