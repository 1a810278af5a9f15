/*
 * Drives the hook through its form on fake timers, so that no wait takes real time.
 */
import { act, renderHook } from '@testing-library/react';
import { useSearch } from './useSearch';

test('the text follows the field in steps, and is empty as soon as the field is', () => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useSearch(500, { defaultValue: 'usdt' }));
  const type = (text: string) => act(() => result.current.form.setValue('search', text));
  expect(result.current.value).toBe('usdt');

  type('b');
  type('bt');
  type('btc');
  // The first change passes at once; "bt" and "btc" wait, and only the last of them arrives.
  expect(result.current.value).toBe('b');
  act(() => jest.advanceTimersByTime(500));
  expect(result.current.value).toBe('btc');

  type('btcu');
  // Emptying the field also drops the waiting "btcu", which would otherwise turn up later.
  type('');
  expect(result.current.value).toBe('');
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current.value).toBe('');
  jest.useRealTimers();
});
