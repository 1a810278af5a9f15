/*
 * Pins down the borrowing arithmetic and the risk gauge with worked figures. Inputs are decimal
 * strings, and results are compared exactly, so rounding or a slip into binary floats would show.
 */
import type { BalanceCollateral } from '#/shared/currency/balance/balanceCollateral';
import type { BorrowActive } from './api/borrowActive';
import {
  borrowDebt,
  borrowFeeDiscounted,
  borrowMax,
  borrowShares,
  collateralChoose,
} from './borrowFigures';
import { marginFractionMake, riskScoreMake } from './riskScore';

/**
 * Builds an entry without debt, where the whole balance is available without borrowing.
 */
const entry = (balance: string, availableWithBorrow: string): BalanceCollateral[string] => ({
  availableWithBorrow,
  availableWithoutBorrow: balance,
  balance,
  borrow: '0',
  totalAmount: balance,
});

// The zeros have different reasons: nothing can be lent on top of the own 0.1, BTC has no entry,
// the other holding of 0.000000001 is too small to count, or there are no figures at all.
test.each([
  [{ BTC: entry('0.1', '0.3'), USDT: entry('100', '500') }, '0.3'],
  [{ BTC: entry('0.1', '0.1'), USDT: entry('100', '500') }, '0'],
  [{ BTC: entry('0', '0.123456789'), USDT: entry('100', '500') }, '0.12345678'],
  [{ USDT: entry('100', '500') }, '0'],
  [{ BTC: entry('1', '5'), USDT: entry('0.000000001', '500') }, '0'],
  [undefined, '0'],
])('the most BTC to borrow against %j is %s', (collateral, most) => {
  expect(borrowMax('BTC', collateral).toFixed()).toBe(most);
});

test.each([
  ['USDT', { from: 'spot', ticker: 'BTC' }],
  ['BTC', { from: 'main', ticker: 'USDT' }],
])('a loan of %s is backed by the largest other holding', (ticker, choice) => {
  // BTC is worth 900 in spot but 90 in main, so spot wins. UAH would be worth 1999.98, yet it has
  // no weight and can't be chosen.
  const owned = { main: { BTC: '0.001', UAH: '99999', USDT: '500' }, spot: { BTC: '0.01' } };
  const rates = { BTC: '90000', UAH: '0.02' };
  const weights = ['BTC', 'ETH', 'USDT'].map((name) => ({ name, weight: '1' }));
  expect(collateralChoose(ticker, { owned, rates, weights })).toEqual(choice);
});

test('shares, debt and fee are exact', () => {
  const shares = (amount: string) => Object.values(borrowShares(amount, entry('0.1', '9'))).join();
  expect([shares('0.3'), shares('0.05')]).toEqual(['0.1,0.2', '0.05,0']);
  const loan = { amount: '0.1', unrealizedFunding: '0.2' } as BorrowActive;
  expect(borrowDebt(loan).toFixed()).toBe('0.3');
  // A quarter off 0.0005 takes away 0.000125; without a discount the fee stays whole.
  expect(borrowFeeDiscounted('0.0005', '0.25').toFixed()).toBe('0.000375');
  expect(borrowFeeDiscounted('0.0005', undefined).toFixed()).toBe('0.0005');
});

// With both fractions at 0.05, the pointer stands at 87.43 percent, just past the red zone's start
// at 0.87.
test('the pointer reaches red at the maintenance fraction', () => {
  expect(riskScoreMake({ marginFraction: '0.05', mmf: '0.05' })).toEqual({
    gaugePercent: 87.43,
    gaugeValue: '157.38',
    redZone: '0.87',
    yellowZone: '0.75',
  });
});

// A huge, a zero and an absent fraction all rest the pointer at 0, though only the huge one reads
// as infinite.
test.each([
  ['1000000000000000000000', '∞'],
  ['0', '0%'],
  [undefined, '0%'],
])('a margin fraction of %s is no debt', (marginFraction, percent) => {
  expect(riskScoreMake({ marginFraction })).toMatchObject({ gaugeValue: '0', redZone: '1' });
  expect(marginFractionMake({ marginFraction }).percent).toBe(percent);
});
