/*
 * Walks through a row of visits, with the store keeping its state between the calls.
 */
import { handleShouldShowFeedbackModal } from './miningPoolStore';

afterEach(() => jest.useRealTimers());

test('feedback is asked for three times, from the third day of visiting on', () => {
  jest.useFakeTimers();
  // Day 5 is the third day visited, since skipped days don't count.
  const answers = [1, 1, 1, 2, 5, 5, 6, 6, 7].map((day) => {
    jest.setSystemTime(new Date(2026, 0, day, 12));
    return handleShouldShowFeedbackModal();
  });
  expect(answers).toEqual([false, false, false, false, true, true, true, false, false]);
});
