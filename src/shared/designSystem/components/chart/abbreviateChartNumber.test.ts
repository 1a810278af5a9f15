/*
 * Checks the short form of numbers: 250,000 is 0.25 million, and cut, not rounded, to 0.2M.
 */
import { abbreviateChartNumber } from './abbreviateChartNumber';

test.each([
  [999, '999'],
  [1234, '1.2K'],
  ['99999.99', '99.9K'],
  [250_000, '0.2M'],
  [-1_150_000, '-1.1M'],
  // As a binary fraction, 0.29 × 100 lies below 29.
  ['0.29', '0.29'],
  [-0.004, '0'],
])('%s is written %s', (value, text) => {
  expect(abbreviateChartNumber(value)).toBe(text);
});

test('small numbers keep their digits when asked, and hidden ones show nothing', () => {
  // The sign is dropped here, as amounts below 0.01 are written without one.
  expect(abbreviateChartNumber(-0.004, false, { exact: true })).toBe('0.004');
  expect(abbreviateChartNumber(1234, true)).toBe('****');
});
