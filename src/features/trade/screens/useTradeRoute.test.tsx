/*
 * Checks that the trade route keeps a market from a link while the market list is still on its
 * way, and stores it with the right mode once the list has come. The request hangs on a promise
 * that the test resolves by hand, which splits the test into a time before the list and a time
 * after it.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { useTabRoute } from '#/shared/navigation/tab/useTabRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { tradeStore } from '../core/store/tradeStore';
import { useTradeRoute } from './useTradeRoute';

// Both navigation hooks are mocked, so the test decides which params the route has and runs the
// consuming callback itself.
jest.mock('#/shared/navigation/tab/useTabRoute');
jest.mock('#/shared/navigation/utils/useNavigationRouteConsume');

test('a market that a link names before the list has come opens on its own tab', async () => {
  const answer = promiseMake<unknown>();
  apiRuntimeReplace({
    onHttpConditionalRequest: () => answer.value,
  } as unknown as ApiRuntime);
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  );
  const link = { key: 'Trade', name: 'Trade', params: { market: 'XAU_PERP' } };
  jest.mocked(useTabRoute).mockReturnValue(link as never);
  const { result } = renderHook(useTradeRoute, { wrapper });
  // From the next render on the route has no params, as after consuming. The callback taken below
  // still belongs to the first render and so still sees the link's market.
  jest.mocked(useTabRoute).mockReturnValue({ ...link, params: undefined } as never);
  const [, consume] = jest.mocked(useNavigationRouteConsume).mock.lastCall!;
  const { lastRouteV2 } = tradeStore.getState();
  act(consume);
  // This needs an `act` of its own: `change` joins the new side to the wish held by its render, so
  // it must come from the render that follows `consume`.
  act(() => result.current.change({ side: 'sell' }));
  expect(result.current.route.market).toBe('XAU_PERP');
  // Compared by identity: nothing at all may be stored before the list has proved the market.
  expect(tradeStore.getState().lastRouteV2).toBe(lastRouteV2);

  // The flag comes only with the list, so the mode `tradFi` below can't have been guessed from the
  // name.
  const gold = { ...marketMetaGuess('XAU_PERP'), isTradFiFutures: true };
  answer.resolve({ data: { data: [marketMetaGuess('BTC_PERP'), gold] } });
  const expected = { market: 'XAU_PERP', mode: 'tradFi', side: 'sell' };
  await waitFor(() => expect(result.current.route).toMatchObject(expected));
  expect(tradeStore.getState().lastRouteV2).toMatchObject(expected);
});
