/*
 * Feeds differently shaped answers to the reader and expects the same two times from each.
 */
import { logoutTimesRead } from './logoutTimes';

// Each row is a list of arguments, hence the extra brackets around answers that are arrays
// themselves.
test.each([
  [[5, 60]],
  [['5', '60']],
  [[{ minutes: 5 }, { minutes: 60 }]],
  [
    [
      { id: 1, name: '5 minutes', value: 5 },
      { id: 2, name: '1 hour', value: '60' },
    ],
  ],
  [{ 5: '5 minutes', 60: '1 hour' }],
])('the times of an automatic logout are read from %j', (sent) => {
  expect(logoutTimesRead(sent)).toEqual([{ minutes: 5 }, { minutes: 60 }]);
});
