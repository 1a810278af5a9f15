/*
 * Checks that the exchange's words are read in either case, and that unknown ones give no state.
 */
import { quickTransferStatusRead } from './quickTransferRecords';

// "incomplete" contains "complete" but mustn't pass for it.
test.each([
  ['completed', 'completed'],
  ['SUCCESS', 'completed'],
  ['canceled', 'cancelled'],
  ['failed', 'cancelled'],
  ['Pending', 'pending'],
  ['incomplete', undefined],
  ['on_review', undefined],
  [null, undefined],
])('a transfer that the exchange calls "%s" is %s', (told, status) => {
  expect(quickTransferStatusRead(told)).toBe(status);
});
