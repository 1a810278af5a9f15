/*
 * Pins where the curve changes colour, with level and one-sided curves among the cases.
 */
import { botPnlZeroOffset } from './botPnlChartOption';

test.each([
  [-2, 6, 0.75],
  [1, 3, 1],
  [-3, -1, 0],
  [0, 0, 1],
  [-1, -1, 0],
])('a curve from %p to %p turns red at %p of its height', (min, max, offset) => {
  expect(botPnlZeroOffset(min, max)).toBe(offset);
});
