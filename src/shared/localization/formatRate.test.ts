/*
 * Pins how many decimals a rate keeps: 98.4005123456 has exponent 1, so 7 - 1 - 1 = 5.
 */
import { formatRate } from './formatRate';

test.each([
  ['5532681.129', '5,532,681.12 SOL'],
  ['98.4005123456', '98.40051 SOL'],
  ['0.000000000123456789', '0.0000000001234567 SOL'],
  [undefined, '–'],
])('a rate of %s says enough, and no noise', (rate, text) => {
  expect(formatRate(rate, 'SOL')).toBe(text);
});
