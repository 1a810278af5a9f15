/*
 * Checks which figures a live list asks for as its rows scroll. The mocked HTTP layer answers with
 * no records, so the test reads the requests themselves: it reports rows as viewable, then looks
 * at the names in the last `match` parameter.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { marketDynamicFreshMake } from '../market/marketDynamic';
import { marketMetaGuess } from '../market/marketMetaGuess';
import { MarketListPoll, type OnViewableRowsChanged, useMarketListLive } from './useMarketListLive';

const onHttpRequest = jest.fn(async () => []);
const MARKETS = Array.from({ length: 40 }, (_, index) => marketMetaGuess(`M${10 + index}_USDT`));

function wrapper({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}

function askedLast(): string[] | undefined {
  const [request] = (onHttpRequest.mock.calls.at(-1) ?? []) as unknown as [
    { url: { searchParams: { match: string } } } | undefined,
  ];
  return request?.url.searchParams.match.split(',');
}

// The query client outlives a test, so its entries are dropped before they can answer for the next
// one.
afterEach(() => queryClient.clear());

test('only rows in view and a few around them ask for figures, also after a search', async () => {
  apiRuntimeReplace({ onHttpRequest } as unknown as ApiRuntime);
  const fresh = marketDynamicFreshMake({});
  const { rerender, result } = renderHook(
    ({ markets }) => useMarketListLive({ fresh, markets, poll: MarketListPoll.Visible }),
    { initialProps: { markets: MARKETS }, wrapper },
  );
  expect(result.current.rows).toHaveLength(40);
  // No row has been reported as viewable yet, so there are no names and the query is skipped.
  expect(onHttpRequest).not.toHaveBeenCalled();

  const viewableItems = [20, 21, 22].map((index) => ({ index, isViewable: true }));
  act(() =>
    result.current.onViewableItemsChanged({
      viewableItems,
    } as Parameters<OnViewableRowsChanged>[0]),
  );
  // Three rows in view and ten around them make 13. The names pass a debounce first, hence the
  // wait. Index 20 is "M30_USDT", as the names start at 10.
  await waitFor(() => expect(askedLast()).toHaveLength(13));
  expect(askedLast()).toContain('M30_USDT');

  // The reported indices are still 20 to 22, past the end of the two rows left.
  rerender({ markets: MARKETS.slice(0, 2) });
  await waitFor(() => expect(askedLast()).toEqual(['M10_USDT', 'M11_USDT']));
});
