/*
 * Checks the state that each step is drawn with. Only an explicit false ends the current steps:
 * undefined doesn't, and a true after the false counts as future.
 */
import { stepperRenderSteps } from './stepperRenderSteps';

test.each([
  [[true, false, true], 'done current future'],
  [[false, false], 'current future'],
  [[true, true], 'done done'],
  [[undefined, undefined, false, true], 'current current current future'],
  [[], ''],
])('steps done %j are shown as %s', (steps, states) => {
  const drawn = stepperRenderSteps(
    steps.map((isDone) => ({ isDone })),
    ({ isDone, isFuture }) => (isDone ? 'done' : isFuture ? 'future' : 'current'),
  );
  expect(drawn.join(' ')).toBe(states);
});
