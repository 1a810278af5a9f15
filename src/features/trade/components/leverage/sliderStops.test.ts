/*
 * Checks that positions settle on the right stop and that the stop stands where it should.
 */
import { sliderStopNearest, sliderStopPosition } from './sliderStops';

// Of 3 stops, 25 is exactly halfway and stays at 0, while 26 gives 0.02, rounded up to 1.
test.each([
  { count: 5, position: 60, index: 2, stop: 50 },
  { count: 5, position: 88, index: 4, stop: 100 },
  { count: 3, position: 25, index: 0, stop: 0 },
  { count: 3, position: 26, index: 1, stop: 50 },
  { count: 3, position: 75, index: 1, stop: 50 },
  { count: 10, position: 100, index: 9, stop: 100 },
  { count: 1, position: 80, index: 0, stop: 0 },
])('of $count stops, $position % settles on number $index', ({ count, position, index, stop }) => {
  expect(sliderStopNearest(position, count)).toBe(index);
  expect(sliderStopPosition(index, count)).toBe(stop);
});
