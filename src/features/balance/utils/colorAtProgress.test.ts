/*
 * Checks mixing between neighbours and holding past both ends: -0.4 stays at the first colour, 3.7
 * at the last.
 */
import { colorAtProgress } from './colorAtProgress';

test.each([
  [-0.4, 'rgba(0, 0, 0, 1)'],
  [0.5, 'rgba(127.5, 0, 0, 1)'],
  [1.25, 'rgba(255, 25, 0, 0.75)'],
  [3.7, 'rgba(255, 100, 0, 0)'],
])('at %s the colour is %s', (progress, color) => {
  expect(colorAtProgress(['#000', '#f00', 'rgba(255, 100, 0, 0)'], progress)).toBe(color);
});
