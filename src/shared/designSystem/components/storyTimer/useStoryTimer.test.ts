/*
 * Runs the timer on fake time, through a pause and into the page after it.
 */
import { act, renderHook } from '@testing-library/react';
import { useStoryTimer } from './useStoryTimer';

test('a held page has its remaining time left afterwards', () => {
  jest.useFakeTimers();
  const onNext = jest.fn();
  const { result } = renderHook(() => useStoryTimer({ isEnabled: true, duration: 5000, onNext }));
  const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

  pass(3000);
  result.current.pause();
  pass(10_000);
  result.current.resume();
  // Before the pause 3000 ms had passed, so 2000 are left: 1900 are too few, 200 more are enough.
  pass(1900);
  expect(onNext).not.toHaveBeenCalled();
  pass(200);
  expect(onNext).toHaveBeenCalledTimes(1);
  pass(5100);
  expect(onNext).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
