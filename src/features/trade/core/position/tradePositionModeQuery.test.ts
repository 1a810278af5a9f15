/*
 * Checks where the position mode comes from: the exchange's own answer, else the open positions,
 * else the mode already in the query cache. The steps of the first test build on each other, since
 * that cache lives on between reads.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { TradePositionMode } from './TradePositionMode';
import { tradePositionModeMutation, tradePositionModeQuery } from './tradePositionModeQuery';

jest.mock('#/shared/api/core/socketTrade/socketTradeExecute');

test('where the exchange knows no mode, it is what the user chose, until a position tells', async () => {
  const onHttpRequest = async () => {
    throw new HttpError({ tag: 'api', status: 404 });
  };
  apiInit({ onHttpRequest } as unknown as ApiRuntime);
  const positionsAre = (...records: object[]) =>
    jest.mocked(socketTradeExecute).mockResolvedValue({ records });
  // A stale time of 0 makes each read run the query again instead of answering from the cache.
  const read = () => queryClient.fetchQuery({ ...tradePositionModeQuery(), staleTime: 0 });

  positionsAre();
  // With no mode told, no position and nothing cached, there is nothing to go by. This has to come
  // before the mutation, which fills the cache.
  await expect(read()).rejects.toThrow();
  // False says that the exchange changed nothing, yet the choice is stored, and the next read
  // finds it.
  expect(await mutationExecute(tradePositionModeMutation(), TradePositionMode.Hedge)).toBe(false);
  expect(await read()).toBe('hedge');
  // One on margin is held one way in either mode.
  positionsAre({ id: 1, market: 'BTC_USDT', amount: '1' });
  expect(await read()).toBe('hedge');
  positionsAre({ id: 2, market: 'BTC_PERP', amount: '1' });
  // A futures position without a side counts as one-way and outweighs the stored choice.
  expect(await read()).toBe('one_way');
  apiDeinit();
});

test('the exchange may spell the mode in its own way', async () => {
  // The handler reads this variable at each request, so a new value changes the next answer.
  let mode = 'HEDGE_MODE';
  apiInit({ onHttpRequest: async () => ({ data: { mode } }) } as unknown as ApiRuntime);
  const read = () => queryClient.fetchQuery({ ...tradePositionModeQuery(), staleTime: 0 });
  expect(await read()).toBe('hedge');
  // Neither the capitals nor the lacking underscore keep this from matching 'one_way'.
  mode = 'OneWay';
  expect(await read()).toBe('one_way');
  apiDeinit();
});
