/*
 * Feeds the detector made-up waves, 60 readings a second, and counts the shakes.
 */
import { shakeDetectorMake } from './shake';

// Four jolts of a runner span 3 / 2.8 s, about 1071 ms, over the 1000 allowed; at 6 a second they
// span 500.
test.each([
  ['walking', 6, 2, 10, 0],
  ['running', 25, 2.8, 10, 0],
  ['a shake', 25, 6, 1, 1],
  ['a shake that goes on counts once', 25, 6, 2.5, 1],
])('%s', (_name, peak, peaksPerSecond, seconds, shakes) => {
  const isShake = shakeDetectorMake();
  const moments = Array.from({ length: seconds * 60 }, (_, frame) => frame / 60);
  const found = moments.filter((at) =>
    isShake(peak * Math.abs(Math.sin(Math.PI * peaksPerSecond * at)), at * 1000),
  );
  expect(found).toHaveLength(shakes);
});
