/*
 * Tests the order lists against a fake exchange whose state is the orders array, under fake
 * timers. Helpers change that array and push the matching event, settle lets time pass while
 * requests are answered, and listed reads what the query cache shows. The tests drop connections,
 * refuse pages or silence the line, then compare the cache with the array.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import { createElement } from 'react';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { marketCacheMake } from '#/features/markets/core/market/marketCache';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { actionSend } from '#/shared/action/actionStep';
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryGet, queryGetState } from '#/shared/api/core/query/queryGet';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { querySubscribe } from '#/shared/api/core/query/querySubscribe';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { FakeWebSocket } from '#/shared/api/core/socket/FakeWebSocket';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import {
  socketTradeAuthorizeAllow,
  socketTradeAuthorizeForbid,
} from '#/shared/api/core/socketTrade/socketTradeAuthorize';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { noop } from '#/shared/other/core/noop';
import type { TradeOrderSocket } from '../order/TradeOrder';
import { TradeOrderTypeTrade, TradeOrderUpdateType } from '../order/tradeOrderEnums';
import type { TradePosition } from '../position/TradePosition';
import { useTradePositionGuards } from '../position/tradePositionOrders';
import { Side } from '../Side';
import { tradeOrderCacheDataIterate } from './TradeOrderCache';
import type { TradeOrderListFilter } from './TradeOrderListFilter';
import { tradeOrderListQuery } from './tradeOrderListQuery';

const { Finish, Put, Update } = TradeOrderUpdateType;

/**
 * The id serves as creation and modification time as well, so a higher id is a newer order unless
 * the change says otherwise.
 */
function orderMake(id: number, change: Partial<TradeOrderSocket> = {}): TradeOrderSocket {
  return {
    ...{ id: String(id), market: 'BTC_USDT', side: Side.Buy, type: TradeOrderTypeTrade.Limit },
    ...{ price: '1', amount: '1', left: '1', deal_stock: '0', deal_money: '0' },
    ...{ activation_price: '0', activated: 0, ctime: id, mtime: id },
    ...{ post_only: false, ioc: false, client_order_id: '' },
    ...change,
  };
}

/** What the exchange knows. */
let orders: TradeOrderSocket[];
/**
 * The most records the exchange gives at once, even if a request asks for more.
 */
let pageSize: number;
/** Called before each page is given, counted from 0. */
let onPage: (page: number, market: string) => object | undefined;
/**
 * Counts order requests over all connections of a test, refused ones included, so the numbering
 * goes on after a reconnect.
 */
let pages: number;
/**
 * Requests already dealt with; settle looks through everything sent on each step and would
 * otherwise answer them again.
 */
let answered: WeakSet<object>;

function answerMake({ method, params }: { method: string; params: unknown[] }) {
  if (method !== 'order.query') return { result: { status: 'success' } };
  const [market, offset, limit] = params as [string, number, number];
  // Called before the records are picked, so a change it makes to the orders already shows in this
  // page.
  const error = onPage(pages++, market);
  if (error) return { error };
  const found = orders.filter((order) => !market || order.market === market);
  // The limit in the answer is the one applied: 100 asked for with a page size of 50 gives 50.
  const size = Math.min(limit, pageSize);
  return {
    result: { records: found.slice(offset, offset + size), total: found.length, limit: size },
  };
}

const isOpen = ({ readyState }: FakeWebSocket) => readyState === FakeWebSocket.OPEN;

/** Lets time pass while the exchange answers whatever it is asked. */
async function settle(seconds = 2) {
  // Ten steps of 100 ms make a second, so sockets opened and requests sent in between are served
  // soon after.
  for (let step = 0; step < seconds * 10; step += 1) {
    await jest.advanceTimersByTimeAsync(100);
    for (const socket of FakeWebSocket.all) {
      if (socket.readyState === FakeWebSocket.CONNECTING) socket.open();
      for (const request of socket.sent.filter((each) => !answered.has(each))) {
        // Marked even if the socket is closed, so a request lost with its connection stays
        // unanswered.
        answered.add(request);
        if (isOpen(socket)) {
          socket.receive({ id: request.id, result: null, error: null, ...answerMake(request) });
        }
      }
    }
  }
}

function push(type: TradeOrderUpdateType, order: TradeOrderSocket) {
  // Looks for the connection that has subscribed to orders, since a load uses one of its own. With
  // no such connection open the event is lost, which is how the tests make changes that go unseen.
  const shared = FakeWebSocket.all.find(
    (socket) => isOpen(socket) && socket.methods().includes('order.subscribe'),
  );
  shared?.receive({ method: 'order.update', params: [type, order] });
}

/**
 * The order must exist. It leaves the exchange's state before the event goes out, so a page read
 * afterwards agrees with it.
 */
function finish(id: number) {
  const order = orders.find((each) => each.id === String(id))!;
  orders = orders.filter((each) => each !== order);
  push(Finish, order);
}

function place(order: TradeOrderSocket) {
  orders.push(order);
  push(Put, order);
}

function drop() {
  for (const socket of FakeWebSocket.all.filter(isOpen)) socket.drop();
}

/**
 * Gives the orders of a list, the number of a bare total, or undefined if the cache holds nothing.
 */
function held(filter?: TradeOrderListFilter) {
  const cache = queryGet(tradeOrderListQuery(filter));
  return cache?.tag === 'list' ? [...tradeOrderCacheDataIterate(cache.data)] : cache?.total;
}
function listed(filter?: TradeOrderListFilter): number[] | number | undefined {
  const found = held(filter);
  return Array.isArray(found) ? found.map(({ id }) => Number(id)) : found;
}
const leftOf = (id: number) =>
  (held() as TradeOrderSocket[]).find((each) => each.id === String(id))?.left;
const statusOf = (filter?: TradeOrderListFilter) =>
  queryGetState(tradeOrderListQuery(filter))?.status;

const RATE_LIMITED = { code: 9, message: 'Too many requests' };
const BTC = { market: 'BTC_USDT' };
const stops: (() => void)[] = [];
/**
 * The function that ends the subscription is kept, so that afterEach can release lists a test
 * leaves open.
 */
const watch = (filter?: TradeOrderListFilter) =>
  stops.push(querySubscribe(tradeOrderListQuery(filter)));

beforeEach(async () => {
  jest.useFakeTimers();
  FakeWebSocket.install();
  captureInit({ onEvent: noop, onException: () => '', onLog: noop });
  apiInit({ onHttpRequest: async () => ({ token: 'secret' }) } as unknown as ApiRuntime);
  apiStoreActions().setSession({ externalId: 'me' } as ApiSession);
  orders = [];
  pageSize = 100;
  onPage = noop as () => undefined;
  pages = 0;
  answered = new WeakSet();
  // The order queries depend on the market list, so it is put into the cache beforehand.
  queryUpdate(marketListQuery(), marketCacheMake([marketMetaGuess('BTC_USDT')]));
  socketTradeAuthorizeForbid();
  socketTradeAuthorizeAllow();
});

afterEach(() => {
  // Splicing empties the shared array while it is walked, so the next test starts with none. The
  // lists are released before the cache and the runtime under them go away.
  for (const stop of stops.splice(0)) stop();
  queryClient.clear();
  apiDeinit();
  jest.useRealTimers();
});

test('the list holds what is open, whatever happens while its pages load', async () => {
  // With 120 orders in pages of 50, order 51 starts at index 50. Once 7 is gone it sits at index
  // 49, within the range the first page had already covered.
  orders = Array.from({ length: 120 }, (_, index) => orderMake(index + 1));
  pageSize = 50;
  onPage = (page) => {
    // The orders after it move up, one of them from the second page to the first.
    if (page === 1) finish(7);
    // In the second of the newest listed one.
    if (page === 3) place(orderMake(121, { ctime: 120 }));
    return undefined;
  };
  watch();
  await settle();
  expect(listed()).toEqual(orders.map(({ id }) => Number(id)));

  finish(121);
  // The second of these updates is older, 129 against 130, though it arrives later. It must not
  // overwrite the first, so 0.5 stays.
  push(Update, orderMake(50, { left: '0.5', mtime: 130 }));
  push(Update, orderMake(50, { left: '0.7', mtime: 129 }));
  await settle();
  expect(listed()).toEqual(orders.map(({ id }) => Number(id)));
  expect(leftOf(50)).toBe('0.5');
});

test('what happened while the connection was lost is made up for, in filtered lists too', async () => {
  orders = [orderMake(1), orderMake(2, { market: 'ETH_USDT' }), orderMake(3)];
  watch();
  watch(BTC);
  await settle();
  expect(listed(BTC)).toEqual([1, 3]);

  drop();
  // No connection is open now, so neither event is delivered and only a reload can bring them in.
  finish(1);
  place(orderMake(4));
  // The next connection is lost as well, while it loads.
  onPage = (page) => (page === 1 ? drop() : undefined) as undefined;
  // Longer than elsewhere, because the connection has to come back twice.
  await settle(15);
  expect(listed()).toEqual([2, 3, 4]);
  expect(listed(BTC)).toEqual([3, 4]);

  // An order of another market must reach the whole list and stay out of the filtered one.
  place(orderMake(5, { market: 'ETH_USDT' }));
  finish(3);
  await settle();
  expect(listed()).toEqual([2, 4, 5]);
  expect(listed(BTC)).toEqual([4]);
});

test('a filtered list that comes while the orders load waits for the same answer', async () => {
  orders = [orderMake(1)];
  onPage = (page) => {
    if (page === 0) watch(BTC);
    return undefined;
  };
  watch();
  await settle();
  expect(listed(BTC)).toEqual([1]);
  // One request for both lists shows that the filtered one joined the load under way.
  expect(pages).toBe(1);
});

test('a filtered list lacks nothing that came just before it was made', async () => {
  orders = [orderMake(1), orderMake(2)];
  watch();
  await settle();
  // No time passes between this event and the new list, so the update may still be waiting to be
  // committed to the whole list.
  finish(1);
  watch(BTC);
  await settle();
  expect(listed(BTC)).toEqual([2]);
});

test('a reload that fails is shown as a failure until one succeeds', async () => {
  orders = [orderMake(1)];
  watch();
  watch(BTC);
  await settle();
  // Even the first page is refused, so no total is known to fall back on and the load fails.
  onPage = () => RATE_LIMITED;
  drop();
  await settle(8);
  expect([statusOf(), statusOf(BTC)]).toEqual(['error', 'error']);

  onPage = noop as () => undefined;
  orders = [];
  // Only the whole list is told to reload; the filtered one has to recover by being derived from
  // it.
  void queryInvalidate(tradeOrderListQuery());
  await settle(2);
  expect([statusOf(), statusOf(BTC)]).toEqual(['success', 'success']);
  expect(listed(BTC)).toEqual([]);
});

test('while the line is dead, none are told of as none, and those that are known are old', async () => {
  const ETH = { market: 'ETH_USDT' };
  orders = [orderMake(1)];
  watch();
  watch(BTC);
  watch(ETH);
  await settle();
  expect([listed(), listed(BTC), listed(ETH)]).toEqual([[1], [1], []]);
  drop();
  // Time passes without settle, so no new connection opens and nothing is answered.
  await jest.advanceTimersByTimeAsync(40_000);
  // Known orders stay on show, marked by the error status, while the empty list gives way to
  // undefined: it can no longer claim that there are none.
  expect([listed(), listed(BTC), listed(ETH)]).toEqual([[1], [1], undefined]);
  expect([statusOf(), statusOf(BTC), statusOf(ETH)]).toEqual(['error', 'error', 'error']);

  // Placed without an open connection, so it can only come from the reload.
  place(orderMake(2, ETH));
  await settle(20);
  expect([listed(), listed(BTC), listed(ETH)]).toEqual([[1, 2], [1], [2]]);
  expect([statusOf(), statusOf(BTC), statusOf(ETH)]).toEqual(['success', 'success', 'success']);
});

test('once an action’s answer was lost, an empty list says nothing until it was read anew', async () => {
  watch();
  watch(BTC);
  await settle();
  expect(listed(BTC)).toEqual([]);
  // Nobody has noticed yet that the line is dead, too.
  for (const socket of FakeWebSocket.all) socket.answersPings = false;
  tradeOwnLine.doubt();
  // The lists are looked at right after the doubt and again 5 seconds later; the statuses are due
  // after 20 seconds in all.
  for (const patience of [5000, 15_000]) {
    expect([listed(), listed(BTC)]).toEqual([undefined, undefined]);
    await jest.advanceTimersByTimeAsync(patience);
  }
  expect([statusOf(), statusOf(BTC)]).toEqual(['error', 'error']);
});

test('a list that lacks a new order, since its line has died in silence, doesn’t go on for a minute', async () => {
  watch();
  await settle();
  for (const socket of FakeWebSocket.all) socket.answersPings = false;
  const placing = mutationConfigMake({
    mutationKey: ['place'],
    // The action succeeds, yet no order event follows it, and that silence is what has to be
    // noticed.
    mutationFn: () => actionSend(Promise.resolve()),
    changes: [],
  });
  await mutationExecute(placing, undefined);
  // Half a minute has to be enough to give up the empty list.
  await jest.advanceTimersByTimeAsync(30_000);
  expect([listed(), statusOf()]).toEqual([undefined, 'error']);
});

test('where the server refuses further pages the orders are only counted, until it gives them', async () => {
  const tpsl = { ...BTC, tpsl: 'onlyTpsl' } as const;
  // Two pages of two give orders 1 to 4 and the total of 5; the third page is refused, so the
  // whole list becomes a count.
  orders = Array.from({ length: 5 }, (_, index) => orderMake(index + 1));
  pageSize = 2;
  onPage = (page) => (page === 2 ? RATE_LIMITED : undefined);
  watch();
  watch(BTC);
  watch(tpsl);
  await settle();
  // The id is also its creation time in seconds, which puts it after the moment the count was
  // taken, so the total goes from 5 to 6.
  place(orderMake(2e9));
  await settle();
  // The list of guards fails instead of showing a count, since a total cannot be asked for by kind
  // of guard.
  expect([listed(), listed(BTC), statusOf(tpsl)]).toEqual([6, 6, 'error']);

  // The page numbers are past 2 by now, so the reload gets its pages and the counts turn into
  // lists. The orders here are no guards, hence the empty one.
  drop();
  await settle(8);
  expect([listed(), listed(tpsl)]).toEqual([orders.map(({ id }) => Number(id)), []]);
});

/**
 * The id is fixed at 2, which is what the positions below name in sl_id.
 */
const guardMake = (price: string, change: Partial<TradeOrderSocket> = {}) =>
  orderMake(2, {
    ...{ activation_price: price, type: TradeOrderTypeTrade.MarginStopMarket },
    ...change,
  });
const positionWith = (tpsl: TradePosition['tpsl']) =>
  ({ amount: '1', market: 'BTC_USDT', position_side: 'one_way', tpsl }) as TradePosition;
const guardsFollow = (tpsl: TradePosition['tpsl']) =>
  renderHook(useTradePositionGuards, {
    initialProps: positionWith(tpsl),
    // The hook gets the same client that the other helpers read and fill.
    wrapper: ({ children }) =>
      createElement(QueryClientProvider, { client: queryClient }, children),
  });

test('a position’s guards are known while all orders together are too many to list', async () => {
  const guard = (price: string) => guardMake(price, { tpsl: 'sl', tpslScope: 'position' });
  orders = [orderMake(1), guard('90')];
  pageSize = 1;
  // Paging over all markets stops after one record, while the requests that name a market go on.
  onPage = (page, market) => (page > 0 && !market ? RATE_LIMITED : undefined);
  const { rerender, result } = guardsFollow(null);
  await act(() => settle());
  expect(result.current).toMatchObject({ data: { sl: '', tp: '' }, isError: false });

  rerender(positionWith({ sl_id: '2' }));
  await act(() => settle());
  expect(result.current).toMatchObject({ data: { sl: '90', tp: '' }, isError: false });
  // The exchange's array still says 90, so 95 can only have come through the update.
  push(Update, guard('95'));
  await act(() => settle());
  expect(result.current.data).toMatchObject({ sl: '95', tp: '' });
});

test.each([
  ['by its id alone', { sl_id: '2' }, { sl: '90', tp: '', hidden: [] }],
  ['without its order', { sl_id: '2', tp_id: '7' }, { sl: '90', tp: '', hidden: ['tp'] }],
])('a guard that the position names %s is no missing one', async (_, tpsl, guards) => {
  // This guard carries neither a kind nor a scope, so the position's sl_id is what ties it to the
  // stop loss. No order has the id 7, and that guard is reported as hidden, not as absent.
  orders = [orderMake(1), guardMake('90')];
  const { result } = guardsFollow(tpsl);
  await act(() => settle());
  expect(result.current.data).toEqual(guards);
});

test('a guard leaves the list of whole positions’ guards while it guards only a part, and returns', async () => {
  const whole = { ...BTC, tpsl: 'onlyPositionTpsl' } as const;
  const guard = (tpslScope: 'partial' | 'position') =>
    orderMake(2, { tpsl: 'sl', tpslScope, type: TradeOrderTypeTrade.MarginStopMarket });
  orders = [guard('position')];
  // Only the filtered list is watched here; it brings in the whole one by itself.
  watch(whole);
  await settle();
  expect(listed(whole)).toEqual([2]);
  // The order stays open and changes its scope alone, so the list must let it go without a Finish
  // event.
  push(Update, guard('partial'));
  await settle();
  expect(listed(whole)).toEqual([]);
  push(Update, guard('position'));
  await settle();
  expect(listed(whole)).toEqual([2]);
});
