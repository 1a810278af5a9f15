/*
 * Rerenders the hook with one input changed at a time from a settled state, to show when the
 * callback it returned leads to a report.
 */
import { renderHook } from '@testing-library/react';
import { useLiteHistoryCaptureFilterSubmit } from './liteHistoryFilters';

test('an applied filter is reported once, when its results are there and the panel is open', () => {
  const capture = jest.fn();
  const settled = {
    capture,
    error: null as Error | null,
    filters: { ticker: 'BTC' } as { ticker?: string } | undefined,
    isEmpty: false,
    isFetching: false,
    isPending: false,
  };
  const { rerender, result } = renderHook(useLiteHistoryCaptureFilterSubmit<{ ticker?: string }>, {
    initialProps: settled,
  });
  // Changed inputs alone report nothing, since the callback hasn't been called yet.
  rerender({ ...settled, isEmpty: true });
  expect(capture).not.toHaveBeenCalled();

  result.current();
  rerender({ ...settled, isFetching: true });
  rerender({ ...settled, filters: undefined });
  expect(capture).not.toHaveBeenCalled();
  rerender({ ...settled, isEmpty: true });
  // The report is spent by now, so another change of the inputs adds no second call.
  rerender({ ...settled, isEmpty: false });
  expect(capture.mock.calls).toEqual([[{ ticker: 'BTC' }, { error: null, noResults: true }]]);

  result.current();
  // A failed load may look empty too, yet it counts as an error and not as a lack of results.
  rerender({ ...settled, error: new Error('Offline'), isEmpty: true });
  const error = { data: null, message: 'Offline' };
  expect(capture).toHaveBeenLastCalledWith({ ticker: 'BTC' }, { error, noResults: false });
});
