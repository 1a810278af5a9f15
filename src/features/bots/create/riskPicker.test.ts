/*
 * Checks the picker's geometry at a width of 320, for pulls within and beyond the slider's ends
 * and for taps.
 */
import { riskPickerMake } from './riskPicker';

// Bars of 100 that start at 0, 110 and 220.
const picker = riskPickerMake(320);

// The icon's offset is 32, so the choice flips at 23: (23 + 32) / 110 is 0.5, which rounds up to
// bar 1.
test.each([
  [20, 20, 0],
  [25, 25, 1],
  [-50, -20, 0],
  [320, 260, 2],
])('pulled to %d, the slider stands at %d and selects bar %d', (x, sliderX, index) => {
  expect(picker.drag(x)).toEqual({ index, sliderX: expect.closeTo(sliderX) });
});

test('a tap selects a bar, and nothing in a gap', () => {
  expect([50, 105, 150, 330].map(picker.barAt)).toEqual([0, undefined, 1, undefined]);
});
