/*
 * Pins how texts are read as decimals, how numbers are rounded down to a step, and which of two
 * rates is taken.
 */
import { convertDecimal } from './convertDecimal';
import { rateBetween } from './rateBetween';
import { roundNumber } from './roundNumber';

it.each([
  ['1.50', '1.5'],
  ['-0.00000001', '-0.00000001'],
  ['.5', '0.5'],
  ['1e3', '1000'],
  ['1e9999', undefined],
  [7, '7'],
  ['', undefined],
  ['.', undefined],
  ['1,5', undefined],
  ['0x1f', undefined],
  ['Infinity', undefined],
  [Number.NaN, undefined],
  [null, undefined],
])('reads %j as %j', (value, result) => {
  expect(convertDecimal(value)?.toString()).toBe(result);
});

// Down means towards the smaller number, so -1.11 becomes -1.2, while 1.15 is already a multiple
// of 0.01 and stays.
it.each([
  [0.3, 0.1, 0.3],
  [1.19, 0.1, 1.1],
  [1.15, 0.01, 1.15],
  [-1.11, 0.1, -1.2],
])('rounds %d down to a multiple of %d', (value, mod, result) => {
  expect(roundNumber(value, { mod, round: 'down' })).toBe(result);
});

// 0.00001866 is the rate the other way round, so the one worked out from the amounts is used.
it.each([
  ['53573.38', '53573.38'],
  ['0.00001866', '53574.48'],
  [undefined, '53574.48'],
])('with a rate of %s told, a coin costs %s', (told, rate) => {
  expect(rateBetween('100', '0.00186656', told).toFixed(2)).toBe(rate);
});
