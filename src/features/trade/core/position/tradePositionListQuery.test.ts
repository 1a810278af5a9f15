import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import type { TradePosition } from './TradePosition';
import { tradePositionRead } from './tradePositionListQuery';

jest.mock('#/shared/api/core/socketTrade/socketTradeExecute');

test('without a socket, whoever changes a position of which nothing else tells is asked', async () => {
  jest.useFakeTimers();
  jest.mocked(socketTradeExecute).mockReturnValue(new Promise(() => {}));
  const onHttpRequest = async () => {
    throw new HttpError({ tag: 'api', status: 404 });
  };
  apiInit({ onHttpRequest } as unknown as ApiRuntime);
  tradeOwnLine.lost();
  await jest.advanceTimersByTimeAsync(16_000);

  const shown = { id: '1' } as TradePosition;
  const read = tradePositionRead('1', async () => shown)();
  await jest.advanceTimersByTimeAsync(6_000);
  expect(await read).toBe(shown);
  tradeOwnLine.rest();
  apiDeinit();
});
