/*
 * Checks that `useQueryCurrent` shows only data fresh enough to act on. An address stands for such
 * data, and the tests change the clock, the visibility of the page or the cover over the screen,
 * then look at whether it is shown, withheld or read again.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import { queryClient } from './queryClient';
import { queryConfigMake } from './queryConfigMake';
import { queryInvalidate } from './queryInvalidate';
import { useQueryCurrent } from './useQueryCurrent';

/**
 * What a read would answer now. The first test leaves it at 'second', which the next two expect.
 */
let address = 'first';

function addressQuery() {
  return queryConfigMake({
    queryKey: ['address'],
    queryFn: async () => address,
    enabled: true,
    staleTime: 0,
  });
}

function render() {
  const wrapper = ({ children }: { children: React.ReactNode }) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  );
  return renderHook(() => useQueryCurrent(addressQuery()), { wrapper }).result;
}

// Brings back the real clock and visibility, and empties the cache that the tests share.
afterEach(() => {
  jest.restoreAllMocks();
  queryClient.clear();
});

test('an address stays, and is renewed, when the clock of the phone is set back', async () => {
  const shown = render();
  await waitFor(() => expect(shown.current.data).toBe('first'));

  const now = Date.now();
  // The next read is stamped 60 seconds earlier than the one on show, and must replace it all the
  // same.
  jest.spyOn(Date, 'now').mockReturnValue(now - 60_000);
  address = 'second';
  await act(() => queryInvalidate(addressQuery()));
  await waitFor(() => expect(shown.current.data).toBe('second'));
});

test('what was read before the clock was set back is read again before it shows', async () => {
  // Stamped 60 seconds ahead, its age is -60,000 ms. A negative age doesn't count as recent, so it
  // is withheld.
  queryClient.setQueryData(['address'], 'old', { updatedAt: Date.now() + 60_000 });
  const shown = render();
  expect(shown.current.data).toBeUndefined();
  await waitFor(() => expect(shown.current.data).toBe('second'));
});

test('what was left in sight long ago is renewed before anybody agrees to it', async () => {
  const shown = render();
  await waitFor(() => expect(shown.current.data).toBe('second'));
  const state = jest.spyOn(document, 'visibilityState', 'get');
  const show = (value: DocumentVisibilityState) =>
    act(() => {
      state.mockReturnValue(value);
      document.dispatchEvent(new Event('visibilitychange'));
    });
  show('hidden');
  const now = Date.now();
  // The data is now about 60,000 ms old, past the 10,000 that count as recent. A shorter absence
  // would have left it in sight.
  jest.spyOn(Date, 'now').mockReturnValue(now + 60_000);
  show('visible');
  expect(shown.current).toMatchObject({ data: undefined, isRenewing: true });
  await waitFor(() => expect(shown.current).toMatchObject({ data: 'second', isRenewing: false }));
});

test.each([
  ['a sheet, an address stays and is kept up to date', true, 'third'],
  ['another screen, there is none', false, undefined],
])('beneath %s', async (_, isBeneathSheets, data) => {
  // Set again for each row, as the one before ends with 'third'.
  address = 'second';
  // The wrapper reads this when it renders, so the change shows with `rerender`.
  let isCovered = false;
  const { rerender, result } = renderHook(() => useQueryCurrent(addressQuery()), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>
        <LazyProvider isBeneathSheets={isBeneathSheets} value={isCovered}>
          {children}
        </LazyProvider>
      </QueryClientProvider>
    ),
  });
  await waitFor(() => expect(result.current.data).toBe('second'));
  isCovered = true;
  rerender();
  address = 'third';
  // Under a sheet the query is still enabled and reads 'third'; under another screen the hook
  // gives no data, whatever the cache holds.
  await act(() => queryInvalidate(addressQuery()));
  await waitFor(() => expect(result.current.data).toBe(data));
});
