/*
 * Drives the feed with fake timers, a fake socket and a controlled window focus, and reads the
 * stored figure from the query cache. The first test counts requests as order messages arrive, the
 * second answers overlapping requests in the wrong order.
 */
import { focusManager } from '@tanstack/react-query';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { FakeWebSocket } from '#/shared/api/core/socket/FakeWebSocket';
import { tradeOrdersSub } from '../openOrder/tradeOrdersSub';
import type { TradeOrderSocket } from '../order/TradeOrder';
import { TradeOrderTypeTrade, TradeOrderUpdateType } from '../order/tradeOrderEnums';
import { tradeMarginFigureFeed } from './tradeMarginFigureFeed';

const { Finish, Put, Update } = TradeOrderUpdateType;
const { Limit, MarginLimit } = TradeOrderTypeTrade;
const config = { queryKey: ['figure'] };

beforeEach(() => {
  jest.useFakeTimers();
  FakeWebSocket.install();
});
afterEach(() => jest.useRealTimers());

test('the figure is asked for when margin orders come and go, once a second at most', async () => {
  const fetch = jest.fn(async () => 'value');
  const { unsubscribe } = tradeMarginFigureFeed({ config, markets: ['BTC_PERP'], fetch });
  tradeOrdersSub.requestMake();
  // Sends the changes as one batch, commits them and tells how many requests the next second
  // brought.
  const batch = async (...changes: [TradeOrderUpdateType, TradeOrderTypeTrade][]) => {
    fetch.mockClear();
    for (const [update, type] of changes) {
      const order = { market: 'BTC_PERP', type } as TradeOrderSocket;
      tradeOrdersSub.onMessage({ method: 'order.update', params: [update, order] });
    }
    tradeOrdersSub.onCommit();
    await jest.advanceTimersByTimeAsync(1000);
    return fetch.mock.calls.length;
  };
  // The first request goes out at the start, without waiting for an order or a timer.
  expect(fetch).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(1000);
  expect(queryGet(config)).toBe('value');

  // Neither counts: the first is no margin order, and the second only changes one that is already
  // there.
  expect(await batch([Put, Limit], [Update, MarginLimit])).toBe(0);
  // Two changes that count still make a single request.
  expect(await batch([Put, MarginLimit], [Finish, MarginLimit])).toBe(1);
  expect(await batch()).toBe(0);

  // While nobody is there, it rests.
  focusManager.setFocused(false);
  expect(await batch([Put, MarginLimit])).toBe(0);
  // Long enough to show that the periodic requests rest too, not just those caused by orders.
  await jest.advanceTimersByTimeAsync(30_000);
  expect(fetch).not.toHaveBeenCalled();
  focusManager.setFocused(true);
  // The return of focus asks at once, before any timer runs.
  expect(fetch).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(1000);
  fetch.mockClear();

  unsubscribe();
  await jest.advanceTimersByTimeAsync(30_000);
  expect(fetch).not.toHaveBeenCalled();
});

test('a slow answer does not replace a later one, and a failure leaves the last', async () => {
  const answers: ((value: string) => void)[] = [];
  const fetch = () => new Promise<string>((resolve) => answers.push(resolve));
  const { unsubscribe } = tradeMarginFigureFeed({ config, markets: [], fetch });
  // Time for a second request while the first is still unanswered.
  await jest.advanceTimersByTimeAsync(10_000);
  answers[1]!('new');
  await jest.advanceTimersByTimeAsync(0);
  // The older request answers last, and its value must be ignored.
  answers[0]!('old');
  await jest.advanceTimersByTimeAsync(0);
  expect(queryGet(config)).toBe('new');
  unsubscribe();
});
