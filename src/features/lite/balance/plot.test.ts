/*
 * Checks the shares that plotDonut gives out and the blend that plotDonutInterpolate makes of two
 * donuts, comparing ratios by sector key.
 */
import { type Plot, plotDonut, plotDonutInterpolate } from './plot';

const ratios = ({ sectors }: Plot) =>
  Object.fromEntries(sectors.map(({ key, ratio }) => [key, ratio]));

test('what is not above zero keeps its place in a donut, without a share', () => {
  const values = [3, 1, 0, -2].map((value) => ({ value }));
  expect(ratios(plotDonut(values))).toEqual({ 0: 0.75, 1: 0.25, 2: 0, 3: 0 });
});

// The outer rows pin the clamp: -0.2 counts as 0 and 1.7 as 1. Halfway, b goes from 0.5 towards
// 0.25 and stands at 0.375.
test.each([
  [-0.2, { a: 0.5, b: 0.5, c: 0 }],
  [0.5, { a: 0.25, b: 0.375, c: 0.375 }],
  [1.7, { a: 0, b: 0.25, c: 0.75 }],
])('at %p a donut is on its way to the next one', (progress, expected) => {
  const from = plotDonut(['a', 'b'].map((key) => ({ key, value: 1 })));
  const to = plotDonut([
    { key: 'b', value: 1 },
    { key: 'c', value: 3 },
  ]);
  expect(ratios(plotDonutInterpolate(from, to, progress))).toEqual(expected);
});
