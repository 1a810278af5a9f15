/*
 * Checks how prices and amounts are fitted into a row: first the amount length and font size, then
 * the shortening of single amounts.
 */
import { depthAmountFormat, depthFiguresFit } from './depthFigures';

// Second case: floor(114 / 7) − 12 − 1 = 3 is below the minimum, so 6 characters are kept. Then
// 114 / (12 + 1 + 6) = 6 wide instead of 7 gives a size of 14 × 6 / 7 = 12.
test.each([
  ['all digits have room', 150, 7, '64,123.45', { amountLength: 11, fontSize: 14 }],
  [
    'a long price takes decimals of the amounts, then some size',
    114,
    7,
    '5,532,681.85',
    { amountLength: 6, fontSize: 12 },
  ],
  ['large print has the same room', 114, 10.5, '5,532,681.85', { amountLength: 6, fontSize: 8 }],
  [
    'large print with room for it stays within its row',
    150,
    14,
    '0.35',
    { amountLength: 11, fontSize: 9 },
  ],
  [
    'letters on whole pixels leave the gap free',
    130,
    14,
    '128,884.07',
    { amountLength: 6, fontSize: 7 },
  ],
])('%s', (_case, room, characterWidth, price, expected) => {
  expect(depthFiguresFit(room, characterWidth, price.length)).toEqual(expected);
});

// Digits are cut, not rounded: 999.5 becomes 999.
test.each([
  ['0.00412345', 8, 10, '0.00412345'],
  ['0.00412345', 8, 6, '0.0041'],
  ['127.5', 3, 6, '127.50'],
  ['999.5', 3, 4, '999'],
  ['123456', 2, 6, '123.4K'],
  ['0.00000412', 8, 6, '<0.001'],
  ['0', 8, 6, '0.0000'],
])('an amount of %s with %i decimals in %i characters: %s', (amount, prec, length, expected) => {
  expect(depthAmountFormat(amount, prec, length)).toBe(expected);
});
