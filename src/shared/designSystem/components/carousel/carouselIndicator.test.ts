/*
 * Checks the shares of all dots at once, also between the last page and the first, where both get
 * half.
 */
import { carouselIndicatorDotActiveAmount } from './carouselIndicator';

test.each([
  [0, [1, 0, 0]],
  [0.5, [0.5, 0.5, 0]],
  [2.5, [0.5, 0, 0.5]],
  [1.5, [0.5, 0.5]],
  [2, [0, 0, 1, 0, 0]],
])('at page %d the dots are active by %j', (value, amounts) => {
  const { length } = amounts;
  expect(amounts.map((_, index) => carouselIndicatorDotActiveAmount(value, index, length))).toEqual(
    amounts,
  );
});
