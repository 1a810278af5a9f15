/*
 * Checks that besideLines chains its moves: 51 goes below 50 to 58, then below 60 to 68.
 */
import { besideLines } from './AxisTexts';

test('the lowest price goes below the lines that would strike it out, the highest above them', () => {
  const lines = [60, 50, 90];
  expect([51, 75, 88].map((y) => besideLines(y, 1, lines))).toEqual([68, 75, 98]);
  expect([62, 75, 92].map((y) => besideLines(y, -1, lines))).toEqual([42, 75, 82]);
});
