/*
 * Presses the star before the favourites have loaded, against a small fake server that keeps what
 * is posted. The hook then asks to add a market that the list turns out to hold already, so
 * nothing may be lost. Once `isFavorite` is true, the same press removes it.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { useUpdateFavorite } from './useUpdateFavorite';

jest.mock('#/shared/capture/core/captureRuntime');

test('a favourite whose star was pressed before it was known stays one, until its star is pressed again', async () => {
  let stored = [{ market: 'BTC_USDT', priority: 0 }];
  // Reads and writes both end here: each answer is the list last posted.
  const onHttpRequest = jest.fn(async ({ body, method }) => {
    if (method === 'POST') stored = body.markets;
    return stored;
  });
  apiRuntimeReplace({ onHttpRequest } as unknown as ApiRuntime);
  const { result } = renderHook(() => useUpdateFavorite('BTC_USDT', { source: 'chart_screen' }), {
    wrapper: (props) => <QueryClientProvider client={queryClient} {...props} />,
  });

  await act(() => result.current.handleFavoritePress());
  expect(stored).toHaveLength(1);
  await waitFor(() => expect(result.current.isFavorite).toBe(true));
  await act(() => result.current.handleFavoritePress());
  expect(stored).toEqual([]);
});
