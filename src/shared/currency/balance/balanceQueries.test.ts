/*
 * Runs the balance queries against faked HTTP answers, fake sockets and fake timers, to check that
 * snapshots and pushed changes merge without losing anything. A test sets what a path answers, may
 * hold a request back, and pushes messages through one of two sockets: "events" for the main
 * balance, "trade" for spot and collateral. Time moves only through `tick`, so the order of
 * pushes, releases and ticks is what each test is about. Results are read from the query cache
 * with `queryGet`.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { querySubscribe } from '#/shared/api/core/query/querySubscribe';
import { AccountUserDataType } from '#/shared/api/core/session/apiSessionTypes';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { FakeWebSocket } from '#/shared/api/core/socket/FakeWebSocket';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { BackSocket } from '#/shared/api/core/socketEvent/BackSocket';
import { BackSocketWebSocket } from '#/shared/api/core/socketEvent/BackSocketWebSocket';
import {
  socketBackConnectionAllow,
  socketBackInit,
} from '#/shared/api/core/socketEvent/socketBack';
import {
  socketTradeAuthorizeAllow,
  socketTradeAuthorizeForbid,
} from '#/shared/api/core/socketTrade/socketTradeAuthorize';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { noop } from '#/shared/other/core/noop';
import { balanceCollateralQuery } from './balanceCollateralQuery';
import { balanceMainSpendable } from './balanceMain';
import { balanceMainQuery } from './balanceMainQuery';
import { balanceSpotQuery } from './balanceSpotQuery';
import { balanceTotalQuery } from './balanceTotalQuery';

/** Wallets that hold nothing may be left out. */
const wallets = (amount: string) => ({ main: amount, spot: '0' });
/**
 * The shape the HTTP endpoint answers with; nothing is in orders, so the total equals what is
 * available.
 */
const spotEntry = (available: string) => ({
  availableAmount: available,
  inOrderAmount: '0',
  totalAmount: available,
});

/**
 * What each path answers with. A path without an entry fails with status 503, so deleting an entry
 * simulates an outage.
 */
let answers: Record<string, unknown>;
/** Requests that a test answers itself, by path. */
let held: Record<string, (() => void)[]>;
/**
 * Unsubscribers that `afterEach` runs, so that a failed expectation leaves no listener behind.
 */
let stops: (() => void)[];
/**
 * Paths in the order they were asked for, held ones included. It isn't emptied between tests, so a
 * test that counts requests resets it first.
 */
let asked: string[] = [];

/**
 * The conditional request serves the currency list. It maps the trade ticker BTC to XBT, which is
 * why the trade socket pushes BTC here and the expectations read XBT.
 */
const runtime = {
  onHttpConditionalRequest: async () => ({
    data: { data: { XBT: { decimal: 8, name: 'Bitcoin', tradeTicker: 'BTC' } } },
  }),
  onHttpRequest: async ({ url: { path } }: { url: { path: string } }) => {
    asked.push(path);
    // A path with a list in `held` waits until `release` resolves it; others go on at once. The
    // answer is looked up after this wait, so a test can still change it while the request is on
    // its way.
    await new Promise<void>((resolve) => (held[path] ? held[path].push(resolve) : resolve()));
    if (answers[path]) return answers[path];
    // A failure takes 300 ms of fake time, so it needs more than one default `tick` to arrive.
    await new Promise((resolve) => setTimeout(resolve, 300));
    throw new HttpError({ tag: 'parse', status: 503 });
  },
} as unknown as ApiRuntime;

/**
 * The async variant also lets promises settle between timers; `tick(0)` is used for just that.
 */
const tick = (time = 200) => jest.advanceTimersByTimeAsync(time);
/**
 * The last match is the newest socket, so after a drop and a reconnect this finds the new
 * connection and not the dead one.
 */
const socketOf = (name: string) => FakeWebSocket.all.findLast(({ url }) => url.includes(name))!;
const event = (payload: object) => socketOf('events').receive({ name: 'balanceUpdate', payload });
const spotPush = (changes: object) =>
  socketOf('trade').receive({ method: 'asset.update', params: [changes] });

/**
 * The list is removed before the requests go on, so later requests for the path aren't held. A
 * test that wants the next one to wait as well must set a new list.
 */
function release(path: string) {
  const requests = held[path] ?? [];
  delete held[path];
  for (const resolve of requests) resolve();
}

/**
 * Brings the trade socket up in the order the client expects: open, authorize, then confirm the
 * subscriptions sent by then. A subscription made after this call stays unconfirmed until a test
 * answers it.
 */
async function tradeOpen() {
  socketOf('trade').open();
  await tick(0);
  socketOf('trade').answer('server.auth');
  await tick(0);
  for (const { id, method } of socketOf('trade').sent) {
    if (method.endsWith('.subscribe')) {
      socketOf('trade').receive({ id, result: { status: 'success' }, error: null });
    }
  }
  await tick(0);
}

// The session is set before the sockets start. Both snapshots and the totals begin with XBT at 1,
// so a later 2, 3 or 7 shows which source won.
beforeEach(async () => {
  jest.useFakeTimers();
  FakeWebSocket.install();
  captureInit({ onEvent: () => {}, onException: () => '', onLog: () => {} });
  apiInit(runtime);
  const type = AccountUserDataType.Main;
  apiStoreActions().setSession({ externalId: 'me', mainAccountExternalId: null, type });
  held = {};
  stops = [];
  answers = {
    '/v2/ws-token': { token: 'secret' },
    '/v2/balances': { data: { XBT: { ...wallets('1'), total: '1' } } },
    '/v2/balances/main': { data: { XBT: { amount: '1', locked: '0' } } },
    '/v2/balances/spot': { data: { XBT: spotEntry('1'), ETH: spotEntry('1') } },
  };
  // The account events socket is open before a test begins; the trade socket isn't, so tests that
  // need it call `tradeOpen`.
  socketBackInit(() => new BackSocket(new BackSocketWebSocket('ws://exchange/events')));
  void socketBackConnectionAllow();
  await tick(0);
  socketOf('events').open();
  // The shared connection outlives each test, so every test begins with a new one.
  socketTradeAuthorizeForbid();
  socketTradeAuthorizeAllow();
});

// Listeners leave while the API runtime still exists, and the real timers come back last.
afterEach(() => {
  for (const stop of stops) stop();
  apiDeinit();
  jest.useRealTimers();
});

// The snapshot says 1 and the push made meanwhile says 2, so 2 has to win. The second event
// carries no balance and must not wipe out the first.
test('main: what is pushed while the snapshot loads is laid over it', async () => {
  held['/v2/balances/main'] = [];
  stops.push(querySubscribe(balanceMainQuery()));
  event({ ticker: 'XBT', balance: '2', type: 'deposit' });
  event({ ticker: 'XBT', type: 'deposit' });
  await tick();
  // A pushed change alone is no answer: without the snapshot the other currencies would be
  // missing.
  expect(queryGet(balanceMainQuery())).toBeUndefined();
  release('/v2/balances/main');
  await tick();
  expect(queryGet(balanceMainQuery())?.XBT?.amount).toBe('2.00');
  event({ ticker: 'XBT', balance: '3', type: 'deposit' });
  await tick();
  expect(queryGet(balanceMainQuery())?.XBT?.amount).toBe('3.00');
});

test('main: within a minute it is known that a deposit can’t be spent yet', async () => {
  stops.push(querySubscribe(balanceMainQuery()));
  await tick();
  // The event tells only the new balance of 3. That 2 of it are still pending is known from the
  // endpoint alone, so the query has to read again: 3 - 2 leaves 1 to spend.
  answers['/v2/balances/main'] = { data: { XBT: { amount: '3', pendingDepositAmount: '2' } } };
  event({ ticker: 'XBT', balance: '3', type: 'deposit' });
  await tick(61_000);
  expect(balanceMainSpendable(queryGet(balanceMainQuery())?.XBT)).toBe('1');
});

test('main: a snapshot that missed events on its way is read again', async () => {
  held['/v2/balances/main'] = [];
  stops.push(querySubscribe(balanceMainQuery()));
  await tick();
  // The connection drops and comes back while the first read is held, so events may have been lost
  // after that answer was made.
  socketOf('events').drop();
  await tick(5000);
  socketOf('events').open();
  release('/v2/balances/main');
  // Set again right after the release, so the repeated read waits too and the test can see that
  // the first answer was thrown away.
  held['/v2/balances/main'] = [];
  await tick();
  expect(queryGet(balanceMainQuery())).toBeUndefined();
  answers['/v2/balances/main'] = { data: { XBT: { amount: '7' } } };
  release('/v2/balances/main');
  await tick();
  expect(queryGet(balanceMainQuery())?.XBT?.amount).toBe('7.00');
});

test('main: a change before the first connection isn’t missed', async () => {
  // Replaces the connection that `beforeEach` opened with one that isn't open yet.
  socketBackInit(() => new BackSocket(new BackSocketWebSocket('ws://exchange/events')));
  void socketBackConnectionAllow();
  stops.push(querySubscribe(balanceMainQuery()));
  await tick();
  expect(queryGet(balanceMainQuery())?.XBT?.amount).toBe('1.00');
  answers['/v2/balances/main'] = { data: { XBT: { amount: '7' } } };
  // The snapshot was read before events could arrive, so the first connection counts as a gap as
  // well and brings the 7.
  socketOf('events').open();
  await tick();
  expect(queryGet(balanceMainQuery())?.XBT?.amount).toBe('7.00');
});

test('spot: no push is lost, neither while a snapshot loads nor between two commits', async () => {
  await tradeOpen();
  held['/v2/balances/spot'] = [];
  stops.push(querySubscribe(balanceSpotQuery()));
  // This push comes before the snapshot and must still replace its XBT entry, with a total of 2 +
  // 0.5 = 2.5. ETH, which wasn't pushed, keeps the snapshot's 1.
  spotPush({ BTC: { available: '2', freeze: '0.5' } });
  await tick();
  release('/v2/balances/spot');
  await tick();
  expect(queryGet(balanceSpotQuery())).toMatchObject({
    XBT: { available: '2', freeze: '0.5', total: '2.5' },
    ETH: { total: '1' },
  });

  // Two messages with different tickers arrive before one commit. If the second replaced the first
  // instead of being merged with it, XBT would stay at 2.5.
  spotPush({ BTC: { available: '3', freeze: '0' } });
  spotPush({ ETH: { available: '4', freeze: '0' } });
  await tick();
  expect(queryGet(balanceSpotQuery())).toMatchObject({ XBT: { total: '3' }, ETH: { total: '4' } });
});

test('spot: a stream that begins after the snapshot makes it load again', async () => {
  stops.push(querySubscribe(balanceSpotQuery()));
  await tick();
  // The balance changes while no stream runs, so no push will tell of it; only a reload when the
  // stream begins can find the 7.
  answers['/v2/balances/spot'] = { data: { XBT: spotEntry('7') } };
  await tradeOpen();
  expect(queryGet(balanceSpotQuery())?.XBT?.total).toBe('7');
});

test('spot: a change between the snapshot and the beginning of the stream isn’t missed', async () => {
  await tradeOpen();
  stops.push(querySubscribe(balanceSpotQuery()));
  await tick();
  const socket = socketOf('trade');
  expect(queryGet(balanceSpotQuery())?.XBT?.total).toBe('1');
  answers['/v2/balances/spot'] = { data: { XBT: spotEntry('7') } };
  const before = socket.sent.length;
  // Only now is the stream confirmed. Whatever changed between the snapshot and this answer was
  // never pushed, so the snapshot has to be read once more.
  socket.answer('asset.subscribe', { result: { status: 'success' } });
  await tick(1000);
  expect(queryGet(balanceSpotQuery())?.XBT?.total).toBe('7');
  // The stream goes on meanwhile.
  expect(socket.sent).toHaveLength(before);
});

test('spot: a stream that was refused is asked for again', async () => {
  await tradeOpen();
  stops.push(querySubscribe(balanceSpotQuery()));
  await tick();
  socketOf('trade').answer('asset.subscribe', { error: { code: 9, message: 'Too many requests' } });
  answers['/v2/balances/spot'] = { data: { XBT: spotEntry('7') } };
  // Leaves time for the refused subscription to be sent again, so that the next answer belongs to
  // the new request.
  await tick(10_000);
  socketOf('trade').answer('asset.subscribe', { result: { status: 'success' } });
  await tick();
  expect(queryGet(balanceSpotQuery())?.XBT?.total).toBe('7');
});

test('spot: what a lost connection made old stays so until it is read again', async () => {
  await tradeOpen();
  const stop = querySubscribe(balanceSpotQuery());
  await tick();
  stop();
  answers['/v2/balances/spot'] = { data: { XBT: spotEntry('7'), ETH: spotEntry('1') } };
  await queryInvalidate(balanceSpotQuery());
  // A push for ETH says nothing about XBT. It must not make the invalidated data pass for current,
  // or XBT would still show 1 on the return.
  spotPush({ ETH: { available: '2', freeze: '0' } });
  await tick();
  stops.push(querySubscribe(balanceSpotQuery()));
  await tick();
  expect(queryGet(balanceSpotQuery())?.XBT?.total).toBe('7');
});

test('spot: who leaves while it is read again finds it current on the return', async () => {
  await tradeOpen();
  const stop = querySubscribe(balanceSpotQuery());
  await tick();
  held['/v2/balances/spot'] = [];
  // This read is started by hand and held, and its only listener leaves before it ends. The catch
  // keeps a rejection from surfacing as unhandled.
  void queryFetch(balanceSpotQuery()).catch(noop);
  await tick();
  stop();
  answers['/v2/balances/spot'] = { data: { XBT: spotEntry('7') } };
  release('/v2/balances/spot');
  stops.push(querySubscribe(balanceSpotQuery()));
  await tick();
  expect(queryGet(balanceSpotQuery())?.XBT?.total).toBe('7');
});

test('spot: a reload that a session change overtakes writes nothing', async () => {
  await tradeOpen();
  stops.push(querySubscribe(balanceSpotQuery()));
  await tick();
  held['/v2/balances/spot'] = [];
  // The reconnect is a gap, so a reload starts, and it is held until the session has ended.
  socketOf('trade').drop();
  await tick(5000);
  await tradeOpen();
  for (const stop of stops) stop();
  apiDeinit();
  release('/v2/balances/spot');
  await tick();
  // The late answer belongs to the old session and must not fill the cache of the next one.
  expect(queryGet(balanceSpotQuery())).toBeUndefined();
});

test('total: every stream reaches it, and every ticker of a stream', async () => {
  await tradeOpen();
  stops.push(querySubscribe(balanceTotalQuery()));
  await tick();
  // XBT has to end at 2 + 3 + 4 = 9, one part from each stream. ETH isn't in the snapshot, so it
  // starts from zeros and gets 4.
  spotPush({ BTC: { available: '3', freeze: '0' } });
  spotPush({ ETH: { available: '4', freeze: '0' } });
  socketOf('trade').receive({
    method: 'margin_asset.update',
    params: [{ a: 'BTC', B: '5', b: '-1', ab: '4', av: '4' }],
  });
  await tick();
  // From here a new read of the totals waits, so what is expected below can only come from the
  // streams.
  held['/v2/balances'] = [];
  event({ ticker: 'XBT', balance: '2', type: 'deposit' });
  await tick();
  expect(queryGet(balanceTotalQuery())).toMatchObject({
    XBT: { main: '2.00', spot: '3', margin: '4', total: '9' },
    ETH: { spot: '4', total: '4' },
  });
  release('/v2/balances');
});

// Each pair is the main balance and what the bots hold. The event carries only the main part, so
// going by it alone the total would be 2 in the first row and 8 in the second; reading the totals
// again brings back 5.
test.each([
  ['goes to a bot', ['5', '0'], ['2', '3']],
  ['comes back from one', ['2', '3'], ['5', '0']],
])('total: money that %s counts once', async (_, before, after) => {
  const balances = ([main, bots]: string[]) => ({
    data: { XBT: { ...wallets(main!), bots, total: '5' } },
  });
  answers['/v2/balances'] = balances(before);
  await tradeOpen();
  stops.push(querySubscribe(balanceTotalQuery()));
  await tick();
  answers['/v2/balances'] = balances(after);
  event({ ticker: 'XBT', balance: after[0], type: 'transfer' });
  await tick(1000);
  expect(queryGet(balanceTotalQuery())).toMatchObject({ XBT: { bots: after[1], total: '5.00' } });
});

test('total: while it fails, its own streams don’t make it ask without a pause', async () => {
  stops.push(querySubscribe(balanceTotalQuery()));
  await tradeOpen();
  await tick();
  delete answers['/v2/balances'];
  asked = [];
  void queryInvalidate(balanceTotalQuery());
  // Plays ten seconds in steps of 100 ms and confirms whatever the client sends. Taking the
  // messages out with `splice` means that each is answered once.
  for (let step = 0; step < 100; step += 1) {
    await tick(100);
    const trade = socketOf('trade');
    for (const { id } of trade.sent.splice(0)) trade.receive({ id, result: {}, error: null });
  }
  // A failure takes 300 ms, so asking without a pause would fit about 33 requests into these ten
  // seconds.
  expect(asked.filter((path) => path === '/v2/balances').length).toBeLessThan(4);
});

test('collateral: who joins a running stream starts from its last state, unless that is in doubt', async () => {
  const push = (B: string) =>
    socketOf('trade').receive({
      method: 'margin_asset.update',
      params: [{ a: 'BTC', B, b: '-1', ab: '9', av: '4' }],
    });
  await tradeOpen();
  stops.push(querySubscribe(balanceTotalQuery()));
  await tick();
  push('5');
  // The stream already runs for the totals and won't repeat its last message, so the newcomer has
  // to be given the state that was pushed before it joined.
  stops.push(querySubscribe(balanceCollateralQuery()));
  await tick();
  expect(queryGet(balanceCollateralQuery())).toEqual({
    XBT: {
      availableWithBorrow: '9',
      availableWithoutBorrow: '4',
      balance: '5',
      borrow: '1',
      totalAmount: '4',
    },
  });

  // After a doubt the remembered state may be old. It is dropped, the stream is asked for again,
  // and nothing is shown until the next push.
  tradeOwnLine.doubt();
  await tick();
  expect(queryGet(balanceCollateralQuery())).toBeUndefined();
  expect(socketOf('trade').methods().at(-1)).toBe('margin_asset.subscribe');
  push('6');
  await tick();
  expect(queryGet(balanceCollateralQuery())?.XBT?.balance).toBe('6');
});

test('streams are requested only while somebody listens', async () => {
  await tradeOpen();
  const before = socketOf('trade').sent.length;
  const stop = querySubscribe(balanceSpotQuery());
  await tick();
  stop();
  // A minute is long enough for an unsubscribe that is put off for a while after the last listener
  // has left.
  await tick(60_000);
  const asked = socketOf('trade').methods().slice(before);
  expect(asked.filter((it) => it !== 'server.ping')).toEqual([
    'asset.subscribe',
    'asset.unsubscribe',
  ]);
  socketOf('trade').drop();
  await tick(5000);
  await tradeOpen();
  // After a reconnect the client authorizes but doesn't bring back a subscription that nobody
  // uses.
  expect(socketOf('trade').methods()).toEqual(['server.auth']);
});
