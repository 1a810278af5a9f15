import { act, renderHook } from '@testing-library/react';
import { useDurationSince } from './useDurationSince';
import { useDurationUntil } from './useDurationUntil';

let mockDeviation: number | undefined;
jest.mock('#/shared/api/core/query/useQuery', () => ({
  useQuery: () => ({ data: mockDeviation }),
}));
jest.mock('#/shared/api/core/session/timeDeviationQuery', () => ({
  timeDeviationQuery: () => ({}),
}));

const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000);
const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

beforeEach(() => {
  jest.useFakeTimers();
  mockDeviation = undefined;
});
afterEach(() => jest.useRealTimers());

test('a countdown follows the exchange’s clock, ends at zero and starts again', () => {
  mockDeviation = 5000;
  const { result, rerender } = renderHook(({ to }) => useDurationUntil(to), {
    initialProps: { to: inSeconds(60) as Date | null },
  });
  expect(result.current).toBe(55_000);
  pass(54);
  expect(result.current).toBe(1000);
  pass(10);
  expect(result.current).toBe(0);
  expect(jest.getTimerCount()).toBe(0);

  rerender({ to: inSeconds(15) });
  expect(result.current).toBe(10_000);
  rerender({ to: null });
  expect(result.current).toBe(0);
  expect(jest.getTimerCount()).toBe(0);
});

test('elapsed time grows every second, and is never negative', () => {
  const { result, rerender } = renderHook(({ from }) => useDurationSince(from), {
    initialProps: { from: inSeconds(-2) },
  });
  pass(3);
  expect(result.current).toBe(5000);
  rerender({ from: inSeconds(5) });
  expect(result.current).toBe(0);
});
