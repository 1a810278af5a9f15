/*
 * Checks the conversion between an amount and its worth, and the levels of the daily limit, at the
 * values where they tip over.
 */
import { getDepositLimitStatus, quickTransferRecalculate } from './quickTransferForm';

// Digits are cut, not rounded: 0.1 × 0.123456789 is 0.0123456789 and gives 0.01234567. The typed
// side comes back untouched, even a lone ".".
test.each([
  [{ value: '0.1', rate: 0.123456789, isEquivalent: false }, '0.1', '0.01234567'],
  [{ value: '.', rate: 3, isEquivalent: false }, '.', ''],
  [{ value: '2', rate: 3, isEquivalent: true }, '0.66666666', '2'],
  [{ value: '2', rate: 3, isEquivalent: true, decimals: 2 }, '0.66', '2'],
  [{ value: '2', rate: 0, isEquivalent: true }, '0', '2'],
  [{ value: '', rate: 3, isEquivalent: true }, '0', ''],
])('%j gives the amount "%s", worth "%s"', (typed, amount, equivalent) => {
  expect(quickTransferRecalculate(typed)).toEqual({ amount, equivalent });
});

// The threshold itself already warns: 95 of 100, or 2.09 of 2.2.
test.each([
  [100, 94.9, 'none'],
  ['100', '95', 'warning'],
  // In floats this share is just below 0.95.
  ['2.2', '2.09', 'warning'],
  [100, 100, 'exceeded'],
  [0, 5, 'none'],
  [100, 'many', 'none'],
])('of a limit of %s, %s is "%s"', (limit, reached, status) => {
  expect(getDepositLimitStatus({ limit, reached })).toBe(status);
});
