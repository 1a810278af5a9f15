/*
 * Tests the conversion between steps and decimals in both directions, and the choice of decimals
 * for a market's price and for a single value.
 */
import { captureInit } from '#/shared/capture/core/captureRuntime';
import {
  incrementToPrecision,
  precisionToIncrement,
  tradeMarketPricePrecision,
  tradePrecisionExact,
} from './tradePrecision';

/**
 * Stands in for the capture runtime's handler, so that reports can be counted.
 */
const onException = jest.fn(() => '');
beforeEach(() => captureInit({ onEvent: () => {}, onException, onLog: () => {} }));

// The way back gives a power of ten, not always the step itself: 250 leads with hundreds, so it
// gives −2, and −2 gives 100.
test.each([
  ['0.010', 2, '0.01'],
  ['0.00000001', 8, '0.00000001'],
  ['1', 0, '1'],
  ['10', -1, '10'],
  ['250', -2, '100'],
  ['1000', -3, '1000'],
])('a step of %s leaves %s decimals', (increment, precision, back) => {
  expect(incrementToPrecision(increment)).toBe(precision);
  expect(incrementToPrecision(increment, { allowNegative: false })).toBe(Math.max(precision, 0));
  expect(precisionToIncrement(precision)).toBe(back);
});

test('a step that is no number is reported and harms nothing', () => {
  expect(incrementToPrecision('tick')).toBe(0);
  expect(precisionToIncrement(1.5)).toBe('0');
  expect(onException).toHaveBeenCalledTimes(2);
  expect(tradeMarketPricePrecision({ moneyPrecision: 4, tickSize: '0' })).toBe(4);
});

// At most eight decimals and at least two: 1.2345678912 is cut to eight, and 5 is raised to two.
test.each([
  ['1.23000', 2],
  ['1.2345678912', 8],
  ['5', 2],
  ['', 2],
])('"%s" is shown with %s decimals', (value, decimals) => {
  expect(tradePrecisionExact(value, 8, 2)).toBe(decimals);
});
