/*
 * Pins both directions of the fee calculation at two decimals, with bounds, a fixed fee and empty
 * amounts.
 */
import { addFee } from './addFee';
import { removeFee } from './removeFee';

it.each([
  { rule: { percent: 1 }, amount: '101.02', fee: '1.02' },
  { rule: { percent: 1, maxFee: '0.5' }, amount: '100.5', fee: '0.5' },
  { rule: { percent: 1, minFee: 3 }, amount: '103', fee: '3' },
  { rule: { percent: 1, minFee: 3, maxFee: '0.5' }, amount: '100.5', fee: '0.5' },
  { rule: { percent: 1, maxFee: null }, fixed: '0.3', amount: '101.32', fee: '1.32' },
  { rule: {}, amount: '100', fee: '0' },
])('adds a fee of $rule and $fixed on top of 100', ({ rule, fixed, amount, fee }) => {
  expect(addFee('100', rule, fixed, 2)).toEqual({ amount, fee });
});

// A fee of 1.005 is rounded up to 1.01, and a fee above the amount leaves 0, not a negative rest.
it.each([
  { rule: { percent: '1.005' }, amount: '98.99', fee: '1.01' },
  { rule: { percent: 2 }, fixed: 1, amount: '97', fee: '3' },
  { rule: {}, fixed: 150, amount: '0', fee: '150' },
])('takes a fee of $rule and $fixed out of 100', ({ rule, fixed, amount, fee }) => {
  expect(removeFee('100', rule, fixed, 2)).toEqual({ amount, fee });
});

it('charges nothing on nothing', () => {
  expect(addFee('', { percent: 1 }, 5, 2)).toEqual({ amount: '0', fee: '0' });
  expect(removeFee(undefined, { percent: 1 }, 5, 2)).toEqual({ amount: '0', fee: '0' });
});
