/*
 * Checks the conversions between a finger's place and a slider's value, on a slider 100 points
 * wide.
 */
import {
  sliderPercent,
  sliderPercentOfTap,
  sliderPosition,
  sliderRange,
  sliderStepValue,
} from './sliderValues';

test.each([
  [-5, 0, 0],
  [29, 29, 25],
  [12, 12, 0],
  [13, 13, 25],
  [88, 88, 100],
  [130, 100, 100],
])('a finger at %d of 100 points means %d percent, a tap %d', (x, percent, mark) => {
  expect(sliderPercent(x, 100)).toBe(percent);
  expect(sliderPercentOfTap(x, 100)).toBe(mark);
});

// With a range of 0 to 10 in steps of 4, the far end rounds 2.5 steps to 3, which makes 12 and is
// cut to 10. The last case has a step that prints with an exponent.
test.each([
  [{ range: [0, 1000, 10], x: 37.46 }, 370, 37],
  [{ range: [0, 10, 4], x: 100 }, 10, 100],
  [{ range: [0, 1, 0.1], x: 30 }, 0.3, 30],
  [{ range: [0.5, 2, 0.25], x: 0 }, 0.5, 0],
  [{ range: [0, 0.000001, 1e-7], x: 30 }, 3e-7, 30],
])('%j is the value %d', ({ range: [min, max, step], x }, value, position) => {
  const range = sliderRange(min!, max!, step!);
  expect(sliderStepValue(x, 100, range)).toBe(value);
  expect(sliderPosition(value, range)).toBeCloseTo(position);
});
