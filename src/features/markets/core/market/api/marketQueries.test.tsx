/*
 * Covers the market queries against mocked HTTP calls: how fetched figures reach the shared entry,
 * when a market is requested on its own, and how sparse records of the list are completed. The
 * tests use the app's real query client, which is emptied before each of them.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet } from '#/shared/api/core/query/queryGet';
import type { MarketDynamic } from '../marketDynamic';
import { marketMetaGuess } from '../marketMetaGuess';
import { useMarketMeta } from '../useMarketMeta';
import { marketDynamicFreshQuery } from './marketDynamicFreshQuery';
import { marketDynamicMatchListQuery } from './marketDynamicMatchListQuery';
import { marketListQuery } from './marketListQuery';

const onHttpRequest = jest.fn();
const onHttpConditionalRequest = jest.fn();

beforeEach(() => {
  queryClient.clear();
  onHttpRequest.mockReset();
  apiRuntimeReplace({ onHttpConditionalRequest, onHttpRequest } as unknown as ApiRuntime);
});

test('every fetch of figures feeds the shared ones; equal figures write nothing', async () => {
  const btc = { dynamic: '1', market: 'BTC_USDT', price: '5', volume: '9' } as MarketDynamic;
  // Each call queues one answer and asks for just the markets in it.
  const fetch = (...records: MarketDynamic[]) => {
    onHttpRequest.mockResolvedValueOnce(records);
    const markets = records.map(({ market }) => market);
    return queryFetch(marketDynamicMatchListQuery({ markets }));
  };
  expect(await fetch(btc)).toEqual({ BTC_USDT: btc });
  const first = queryGet(marketDynamicFreshQuery());
  // A copy with equal values but another identity: `toBe` then proves that the shared entry wasn't
  // replaced.
  await fetch({ ...btc });
  expect(queryGet(marketDynamicFreshQuery())).toBe(first);

  const eth = { ...btc, market: 'ETH_USDT' };
  await fetch(eth);
  // Three fetches have run, yet the revision is only one above the first, as the equal figures
  // didn't count. BTC_USDT stays although the last answer lacked it.
  expect(queryGet(marketDynamicFreshQuery())).toMatchObject({
    data: { BTC_USDT: btc, ETH_USDT: eth },
    revision: first!.revision + 1,
  });
});

test('a market that the list lacks is asked for on its own', async () => {
  // The list knows BTC_USDT only. The other mock answers with whichever market ends the requested
  // path.
  onHttpConditionalRequest.mockResolvedValue({ data: { data: [marketMetaGuess('BTC_USDT')] } });
  onHttpRequest.mockImplementation(async ({ url }) => marketMetaGuess(url.path.split('/').pop()));
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  );
  const { rerender, result } = renderHook(({ name }) => useMarketMeta(name), {
    initialProps: { name: 'BTC_USDT' },
    wrapper,
  });
  await waitFor(() => expect(result.current.data?.market).toBe('BTC_USDT'));
  // The list alone was enough for this name; NEW_USDT below needs the request of its own.
  expect(onHttpRequest).not.toHaveBeenCalled();
  rerender({ name: 'NEW_USDT' });
  await waitFor(() => expect(result.current.data?.market).toBe('NEW_USDT'));
});

test('a market needs no more than its name, or its currencies', async () => {
  // The first record has a name that tells its currencies, the second has the currencies but a
  // name that doesn't tell them, and the third has neither.
  const sent = [
    { market: 'BTC_USDT', tradeMarketName: null, stockName: 'Bitcoin' },
    { market: 'GOLD', stockTicker: 'XAU', moneyTicker: 'USDT' },
    { market: 'what' },
  ];
  onHttpConditionalRequest.mockResolvedValue({ data: { data: sent } });
  const { aliases, data } = await queryFetch(marketListQuery());
  // The null trade name was filled with the market's own name, so it makes no alias.
  expect(aliases).toEqual({});
  // Two entries are left, as "what" was dropped. GOLD takes its missing `stockName` from its
  // ticker, XAU.
  expect(Object.values(data)).toMatchObject([
    { stockName: 'Bitcoin', stockTicker: 'BTC', moneyTicker: 'USDT', tradeMarketName: 'BTC_USDT' },
    { stockName: 'XAU', market: 'GOLD' },
  ]);
});
