/*
 * Checks the conversion of hashrates between units, the values an alert form opens with, and the
 * exactness and wording of amounts.
 */
import {
  miningPoolAlertCreateInitialValuesByWorker,
  miningPoolAmountText,
  miningPoolCalculatorEstimate,
  miningPoolHashrateNormalize,
  miningPoolHashrateUnitDerive,
  miningPoolRewardAmountRound,
} from './miningPoolFigures';

// 999999999999999 stays in 'th' because it is still below 1 of the next unit. The last case has
// more digits than a plain number can hold.
test.each([
  ['0', 'h', '0'],
  ['999', 'h', '999'],
  ['1000000000000', 'th', '1'],
  ['999999999999999', 'th', '999.999999999999'],
  ['14200000000000000001', 'eh', '14.200000000000000001'],
] as const)('%s hashes a second are told in %s as %s, and back', (hashes, unit, told) => {
  expect(miningPoolHashrateUnitDerive(hashes)).toBe(unit);
  expect(miningPoolHashrateNormalize(hashes, unit).toFixed()).toBe(told);
  expect(miningPoolHashrateNormalize(told, 'h', unit).toFixed()).toBe(hashes);
});

// 12.349 TH/s opens as 12.34: further digits are cut. The percentage falls back to 70.
test.each([
  [
    { alertLimit: '12349000000000', alertPercent: null },
    { absolute: '12.34', percent: '70', type: 'absolute' },
  ],
  [
    { alertLimit: null, alertPercent: 80 },
    { absolute: '', percent: '80', type: 'percent' },
  ],
])('the alert %j opens as %j', (worker, values) => {
  expect(miningPoolAlertCreateInitialValuesByWorker(worker)).toEqual(values);
});

test('estimates and rewards are exact', () => {
  expect(miningPoolCalculatorEstimate({ fppsHashRate: '0.00004' }, '2.5')).toBe('0.0001');
  // A half is rounded away from zero, also below zero.
  expect(miningPoolRewardAmountRound('-0.123456785')?.toFixed()).toBe('-0.12345679');
});

// A missing amount reads as a dash, even with a currency.
test.each([
  ['0.001', 'BTC', '0.001 BTC'],
  ['0.001', undefined, '0.001'],
  [undefined, 'BTC', '–'],
])('%s of the currency %s reads "%s"', (amount, ticker, text) => {
  expect(miningPoolAmountText(amount, ticker)).toBe(text);
});
