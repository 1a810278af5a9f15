/*
 * Checks how positions are learned in two cases: a single read while the trade socket is down, and
 * the folding of socket updates into a list. The first runs on fake timers, the second calls the
 * pure update function on an empty map.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import type { TradePosition, TradePositionSocket } from './TradePosition';
import { tradePositionListUpdate, tradePositionRead } from './tradePositionListQuery';

jest.mock('#/shared/api/core/socketTrade/socketTradeExecute');

test('without a socket, whoever changes a position of which nothing else tells is asked', async () => {
  jest.useFakeTimers();
  // This promise never settles, so the socket can't be what ends the read.
  jest.mocked(socketTradeExecute).mockReturnValue(new Promise(() => {}));
  const onHttpRequest = async () => {
    throw new HttpError({ tag: 'api', status: 404 });
  };
  apiInit({ onHttpRequest } as unknown as ApiRuntime);
  tradeOwnLine.lost();
  await jest.advanceTimersByTimeAsync(16_000);

  const shown = { id: '1' } as TradePosition;
  // The second argument is the way out when neither HTTP nor the socket answers, and its very
  // object has to come back.
  const read = tradePositionRead('1', async () => shown)();
  await jest.advanceTimersByTimeAsync(6_000);
  expect(await read).toBe(shown);
  // The line is shared by the module, so it is put back for later tests.
  tradeOwnLine.rest();
  apiDeinit();
});

test('a change is told by its position alone, or by all that are open then', () => {
  const [a, b] = ['1', '2'].map((id) => ({ id, amount: '1' }) as TradePositionSocket);
  const ids = (...updates: Parameters<typeof tradePositionListUpdate>[1]) => [
    ...tradePositionListUpdate(new Map(), updates).keys(),
  ];
  // Type 1 sets a position and type 3 removes it, which leaves '2'.
  expect(ids([1, a!], [1, b!], [3, a!])).toEqual(['2']);
  // An update without a type is the whole list, so '1' is gone.
  expect(ids([1, a!], [b!])).toEqual(['2']);
  // The same list wrapped once more is flattened first.
  expect(ids([[a!, b!]])).toEqual(['1', '2']);
  // An empty update says that nothing is open.
  expect(ids([1, a!], [])).toEqual([]);
});
