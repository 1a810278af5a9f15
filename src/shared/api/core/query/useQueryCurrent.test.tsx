import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { queryClient } from './queryClient';
import { queryConfigMake } from './queryConfigMake';
import { queryInvalidate } from './queryInvalidate';
import { useQueryCurrent } from './useQueryCurrent';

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
  return renderHook(() => useQueryCurrent(addressQuery()).data, { wrapper }).result;
}

afterEach(() => {
  jest.restoreAllMocks();
  queryClient.clear();
});

test('an address stays, and is renewed, when the clock of the phone is set back', async () => {
  const shown = render();
  await waitFor(() => expect(shown.current).toBe('first'));

  const now = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(now - 60_000);
  address = 'second';
  await act(() => queryInvalidate(addressQuery()));
  await waitFor(() => expect(shown.current).toBe('second'));
});

test('what was read before the clock was set back is read again before it shows', async () => {
  queryClient.setQueryData(['address'], 'old', { updatedAt: Date.now() + 60_000 });
  const shown = render();
  expect(shown.current).toBeUndefined();
  await waitFor(() => expect(shown.current).toBe('second'));
});
