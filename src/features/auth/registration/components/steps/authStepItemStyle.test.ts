/*
 * Checks authStepItemStyle for step 1 at rest, halfway on either side, and a whole step or more
 * away.
 */
import { authStepItemStyle } from './authStepItemStyle';

// Order 1 at progress 1.5: settled is 0.5, less the lag 0.12 and divided by 0.88 gives about
// 0.432, eased to 0.398, so low is 9.63.
it.each([
  { order: 0, progress: 1, opacity: 1, low: 0 },
  { order: 2, progress: 1, opacity: 1, low: 0 },
  { order: 0, progress: 0.5, opacity: 0.5, low: 8 },
  { order: 1, progress: 1.5, opacity: 0.398, low: 9.63 },
  { order: 2, progress: 0.5, opacity: 0.271, low: 11.66 },
  { order: 1, progress: 0, opacity: 0, low: 16 },
  { order: 0, progress: 3, opacity: 0, low: 16 },
])('item $order of step 1 at progress $progress', ({ order, progress, opacity, low }) => {
  const style = authStepItemStyle(order, 1, progress);
  expect(style.opacity).toBeCloseTo(opacity, 3);
  expect(style.low).toBeCloseTo(low, 2);
});
