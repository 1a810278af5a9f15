/*
 * Pins down the edge cases of the amount check, the curve and the shares.
 */
import { bundlesCurvePoints, bundlesSharePercents, bundlesValidateAmount } from './bundlesRules';

test.each([
  ['', '100', 'validation.required'],
  ['0', '100', 'validation.required'],
  ['49.999999999999999999', '100', 'validation.minAmount'],
  ['50', '50', undefined],
  // As floats these two are equal.
  ['1000000000.00000002', '1000000000.00000001', 'validation.maxAmount'],
  ['120', undefined, undefined],
])('an amount of "%s" with %s available: %s', (amount, available, message) => {
  // The translator returns its key, so the rows compare keys, not texts.
  expect(bundlesValidateAmount({ amount, available, currency: 'USDT' }, (key) => key)).toBe(
    message,
  );
});

test('a curve fills its box, and a flat one lies along the top', () => {
  // The lower value lands at 39 and the higher at 1, which leaves 1 free at either edge.
  expect(bundlesCurvePoints([1, 3], 100, 40)).toBe('0.00,39.00 100.00,1.00');
  expect(bundlesCurvePoints([2, 2], 100, 40)).toBe('0.00,1.00 100.00,1.00');
});

test('shares add up to 100 %', () => {
  // Each rounded by itself, they would make 100.1 %.
  expect(bundlesSharePercents(['33.35', '33.35', '33.3'])).toEqual(['33.4', '33.3', '33.3']);
  // A worth of zero is fine as long as the total isn't zero.
  expect(bundlesSharePercents(['0', '7'])).toEqual(['0', '100']);
});
