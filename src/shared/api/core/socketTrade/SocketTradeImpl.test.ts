/*
 * Runs `SocketTradeImpl` with its real transport over a fake WebSocket, under fake timers and with
 * a mocked token request, so that opening, authorising, losing and replacing connections take
 * place in simulated time. Commits are allowed by default, so a socket starts to connect as soon
 * as it is made. A test then opens, answers or drops the latest fake connection and checks which
 * frames went out, how many connections exist, or how a request ended. `FakeWebSocket.last()` has
 * to be asked again after a reconnection, because it then gives the new connection.
 */
import { focusManager } from '@tanstack/react-query';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { idsReturn } from '../answers/ids';
import { type ApiRuntime, apiRuntimeReplace } from '../http/apiRuntime';
import { apiScopeCompat, apiScopeWithTimeout } from '../http/apiScope';
import { FakeWebSocket } from '../socket/FakeWebSocket';
import type { SocketTradeSubscription } from '../socket/SocketSubscription';
import { SocketTradeError } from './SocketTradeError';
import { SocketTradeImpl } from './SocketTradeImpl';
import { SocketTradeTransportWebSocket } from './SocketTradeTransportWebSocket';

const SECOND = 1000;
/**
 * Takes the place of the HTTP layer, which is asked for the token, so its call count tells how
 * many authorisations were begun.
 */
const tokenFetch = jest.fn();

function socketMake(options = {}) {
  return new SocketTradeImpl(
    {
      didConnect: false,
      isAuthorizeAllowed: false,
      isCommitAllowed: true,
      subscriptions: new Set(),
      ...options,
    },
    new SocketTradeTransportWebSocket('ws://exchange'),
  );
}

function subscriptionMake(topic: string, authRequired = false) {
  return {
    eventName: `${topic}.update`,
    authRequired,
    requestMake: () => [{ method: `${topic}.subscribe`, params: [] }],
    onListener: () => () => {},
    onConnect: jest.fn(),
    onDisconnect: jest.fn(),
    onMessage: jest.fn(),
    onCommit: jest.fn(),
    onResult: jest.fn(),
  } satisfies SocketTradeSubscription;
}

const request = (method: string, authRequired = false) => ({ method, params: [], authRequired });
/**
 * Even without time to pass, this lets settled promises run their callbacks, which the token
 * request and retried requests depend on.
 */
const tick = (time = 0) => jest.advanceTimersByTimeAsync(time);

/**
 * Works only if authorising is allowed already: the open asks for the token, the first tick lets
 * it arrive and `server.auth` go out, and then there is something to answer.
 */
async function authorize() {
  FakeWebSocket.last().open();
  await tick();
  FakeWebSocket.last().answer('server.auth');
  await tick();
}

beforeEach(() => {
  jest.useFakeTimers();
  FakeWebSocket.install();
  captureInit({ onEvent: () => {}, onException: () => '', onLog: () => {} });
  // The reset also clears the call count and any rejection that an earlier test has set.
  tokenFetch.mockReset().mockResolvedValue({ token: 'secret' });
  apiRuntimeReplace({ onHttpRequest: tokenFetch } as unknown as ApiRuntime);
});

afterEach(() => jest.useRealTimers());

test('queued requests go out in order, the private ones once the connection is authorised', async () => {
  const socket = socketMake();
  const scope = apiScopeCompat();
  const balance = socket.execute(request('asset.query', true), { scope });
  void socket.execute(request('kline.query'), { scope });
  void socket.execute(request('order.query', true), { scope });
  void socket.execute(request('deals.query'), { scope });
  // Nothing is open yet, so this only notes that there is a session; the open below starts the
  // authorisation.
  void socket.authorizeAllow();

  await authorize();

  // Ids are given on sending, not on asking: `asset.query` was asked first but goes out fourth,
  // with id 3, because it waited for the answer to id 2.
  expect(FakeWebSocket.last().sent).toEqual([
    { id: 0, method: 'kline.query', params: [] },
    { id: 1, method: 'deals.query', params: [] },
    { id: 2, method: 'server.auth', params: ['secret', 'rn'] },
    { id: 3, method: 'asset.query', params: [] },
    { id: 4, method: 'order.query', params: [] },
  ]);
  FakeWebSocket.last().answer('asset.query', { result: { BTC: '1' } });
  await expect(balance).resolves.toEqual({ BTC: '1' });
});

test('an order whose id is a text like the number of an answer is cancelled by that text', async () => {
  const transport = new SocketTradeTransportWebSocket('ws://exchange');
  const frames: unknown[] = [];
  transport.onMessage = (frame) => frames.push(frame);
  transport.connect();
  FakeWebSocket.last().open();
  FakeWebSocket.last().receive({ method: 'order.update', params: [{ id: '7' }], id: null });
  // The same answer twice, with its id at the start and at the end of the text, since the
  // transport recognises its own ids by these two places.
  FakeWebSocket.last().receive({ id: 7, result: null, error: null });
  FakeWebSocket.last().receive({ error: null, result: null, id: 7 });
  // The first frame, the update, is left out; both answers must carry the number 7, or their
  // requests wouldn't be found by id.
  expect(frames.slice(1)).toMatchObject([{ id: 7 }, { id: 7 }]);
  expect(idsReturn('{"id":"7"}', '/v2/trade/cancel')).toBe('{"id":"7"}');
});

test('what a lost connection leaves open is asked once more on the next, and then fails', async () => {
  const socket = socketMake();
  const open = subscriptionMake('deals');
  const secret = subscriptionMake('asset', true);
  socket.subscribe(open);
  socket.subscribe(secret);
  void socket.authorizeAllow();
  await authorize();
  // An update that isn't committed yet when the line drops; the listener must get the commit
  // before it hears of the disconnection.
  FakeWebSocket.last().receive({ method: 'asset.update', params: [] });
  const read = socket.execute(request('order.query', true), { scope: apiScopeCompat() });

  FakeWebSocket.last().drop();

  await tick();
  // The subscribe request was never answered, so its result is told without a response.
  expect(open.onResult).toHaveBeenCalledWith({ method: 'deals.subscribe', params: [] }, undefined);
  expect(secret.onCommit.mock.invocationCallOrder[0]).toBeLessThan(
    secret.onDisconnect.mock.invocationCallOrder[0]!,
  );

  // The lost connection was begun at the same simulated moment, so the whole pause of 5 seconds is
  // still to pass.
  await tick(5 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(2);
  await authorize();
  // Ids start again at 0. The repeated `order.query` precedes `asset.subscribe`, because a
  // successful authorisation releases requests before subscriptions.
  expect(FakeWebSocket.last().sent.map(({ id, method }) => [id, method])).toEqual([
    [0, 'deals.subscribe'],
    [1, 'server.auth'],
    [2, 'order.query'],
    [3, 'asset.subscribe'],
  ]);
  expect(secret.onConnect.mock.calls).toEqual([[{ isFirst: true }], [{ isFirst: false }]]);

  // The read has now been lost twice, and there is no third attempt.
  FakeWebSocket.last().drop();
  await expect(read).rejects.toEqual(SocketTradeError.lost());
});

test.each([
  ['queued', false],
  ['in flight', true],
])('an aborted scope drops a request that is %s', async (_case, isOpen) => {
  const socket = socketMake();
  // Without the open the request stays in the queue; with it, it is sent at once and waits for its
  // answer.
  if (isOpen) FakeWebSocket.last().open();
  const [scope, controller] = apiScopeWithTimeout();
  const dropped = socket.execute(request('order.query'), { scope });
  controller.abort();
  await expect(dropped).rejects.toEqual(SocketTradeError.failed());

  // Neither sent later nor settled twice by a late answer.
  FakeWebSocket.last().open();
  FakeWebSocket.last().receive({ id: 0, result: 1, error: null });
  // The request in flight had gone out before the abort, hence one frame; the queued one must
  // never follow.
  expect(FakeWebSocket.last().sent).toHaveLength(isOpen ? 1 : 0);
});

test('an error answer rejects with the error of the exchange', async () => {
  const socket = socketMake();
  FakeWebSocket.last().open();
  const refused = socket.execute(request('order.query'), { scope: apiScopeCompat() });
  FakeWebSocket.last().answer('order.query', { error: { code: 9, message: 'Too many requests' } });
  await expect(refused).rejects.toEqual(
    SocketTradeError.fromRpc({ code: 9, message: 'Too many requests' }),
  );
});

test('while nobody is there, prices go on over a new connection, and its authorisation waits', async () => {
  const socket = socketMake({ isAuthorizeAllowed: true });
  socket.subscribe(subscriptionMake('deals'));
  // Set before the open, since that is what would otherwise ask for the token.
  focusManager.setFocused(false);
  FakeWebSocket.last().open();
  await tick(3600 * SECOND);
  expect(tokenFetch).not.toHaveBeenCalled();
  expect(FakeWebSocket.last().methods()).toContain('deals.subscribe');
  focusManager.setFocused(true);
  // Checked without a tick: the return of the focus itself has to ask for the token.
  expect(tokenFetch).toHaveBeenCalledTimes(1);
});

test('failed authorisations are tried again, with growing pauses', async () => {
  const socket = socketMake({ isAuthorizeAllowed: true });
  tokenFetch.mockRejectedValue(new Error('offline'));
  FakeWebSocket.last().open();
  await tick();
  // The pauses double from 5 seconds up to a limit of 60. In round 0 there is still one call after
  // 4999 ms, and the second comes with the next millisecond.
  for (const [index, pause] of [5, 10, 20, 40, 60, 60].entries()) {
    await tick(pause * SECOND - 1);
    expect(tokenFetch).toHaveBeenCalledTimes(index + 1);
    await tick(1);
    expect(tokenFetch).toHaveBeenCalledTimes(index + 2);
  }

  tokenFetch.mockResolvedValue({ token: 'secret' });
  await tick(60 * SECOND);
  // Now the token arrives but the server refuses it. That too is tried again after a pause, and on
  // the same connection.
  FakeWebSocket.last().answer('server.auth', { error: { code: 6, message: 'Expired' } });
  await tick(60 * SECOND);
  const attempts = FakeWebSocket.last().sent.filter(({ method }) => method === 'server.auth');
  expect(attempts).toHaveLength(2);
  expect(FakeWebSocket.all).toHaveLength(1);
  socket.destroy();
});

test('an unanswered authorisation takes a new connection', async () => {
  socketMake({ isAuthorizeAllowed: true });
  FakeWebSocket.last().open();
  // At 15 seconds the first connection is still kept; by 20 it must have been replaced.
  await tick(15 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(1);
  await tick(5 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(2);
});

test('an authorisation that spans a disconnection has no effect', async () => {
  const socket = socketMake({ isAuthorizeAllowed: true });
  let tokenGive = (_answer: unknown) => {};
  // The first token request stays open until `tokenGive` is called; later ones get the usual
  // token. The promise calls its executor at once, so `tokenGive` is the real one from here on.
  tokenFetch.mockReturnValueOnce(new Promise((resolve) => (tokenGive = resolve)));
  FakeWebSocket.last().open();
  socket.reconnectNow();
  FakeWebSocket.last().open();
  await tick();
  // The old token comes when the second connection has already sent its own `server.auth`; a
  // second frame with `stale` would show that the cancelled attempt had gone on.
  tokenGive({ token: 'stale' });
  await tick(SECOND);
  expect(FakeWebSocket.last().sent).toEqual([
    { id: 0, method: 'server.auth', params: ['secret', 'rn'] },
  ]);
});

test('the end of a session reconnects without anything private', async () => {
  const socket = socketMake({ isAuthorizeAllowed: true });
  socket.subscribe(subscriptionMake('deals'));
  socket.subscribe(subscriptionMake('asset', true));
  await authorize();
  socket.authorizeForbid();
  const waiting = socket.execute(request('asset.query', true), { scope: apiScopeCompat() });
  // The rejection comes only at the end of the test; this handler keeps it from counting as
  // unhandled before then.
  waiting.catch(() => {});
  FakeWebSocket.last().open();
  // Longer than the 50 seconds of silence after which a ping goes out, so the ping belongs to the
  // expected methods.
  await tick(60 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(2);
  expect(new Set(FakeWebSocket.last().methods())).toEqual(
    new Set(['deals.subscribe', 'server.ping']),
  );
  // Ending the session again also fails what was queued since, instead of keeping it for the next
  // user.
  socket.authorizeForbid();
  await expect(waiting).rejects.toEqual(SocketTradeError.failed());
});

test('while commits are forbidden nothing retries; allowing them resumes', async () => {
  const socket = socketMake({ isAuthorizeAllowed: true });
  tokenFetch.mockRejectedValueOnce(new Error('offline'));
  FakeWebSocket.last().open();
  await tick();
  socket.commitForbid();
  // The first retry would be due after 5 seconds; it falls due unused, and `commitAllow` has to
  // make up for it.
  await tick(60 * SECOND);
  expect(tokenFetch).toHaveBeenCalledTimes(1);
  socket.commitAllow();
  expect(tokenFetch).toHaveBeenCalledTimes(2);

  socket.commitForbid();
  FakeWebSocket.last().drop();
  await tick(60 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(1);
  // The last attempt is more than 5 seconds ago, so the new connection comes at once.
  socket.commitAllow();
  expect(FakeWebSocket.all).toHaveLength(2);
});

test('reconnections are 5 seconds apart', async () => {
  socketMake();
  await tick(2 * SECOND);
  FakeWebSocket.last().drop();
  // The pause counts from the start of the last attempt, not from the loss: 2 seconds are over, so
  // 3 remain.
  await tick(3 * SECOND - 1);
  expect(FakeWebSocket.all).toHaveLength(1);
  await tick(1);
  expect(FakeWebSocket.all).toHaveLength(2);
  await tick(6 * SECOND);
  // After 6 seconds the distance is already kept, and the replacement is immediate.
  FakeWebSocket.last().drop();
  expect(FakeWebSocket.all).toHaveLength(3);
});

test('a silent connection is pinged every 50 seconds', async () => {
  socketMake();
  FakeWebSocket.last().open();
  await tick(49 * SECOND);
  // Any answer starts the 50 seconds anew, even one that belongs to no request, so another 49
  // seconds pass without a ping.
  FakeWebSocket.last().receive({ id: 7, result: null });
  await tick(49 * SECOND);
  expect(FakeWebSocket.last().sent).toEqual([]);
  // That makes 101 seconds since the answer, enough for the pings at 50 and 100.
  await tick(52 * SECOND);
  expect(FakeWebSocket.last().methods()).toEqual(['server.ping', 'server.ping']);
});

test('a connection that never opens is replaced, though the clock is set back', async () => {
  socketMake();
  // Moves the wall clock but not `performance.now()`. The limit is 10 seconds for opening plus 5
  // for an answer.
  jest.setSystemTime(0);
  await tick(15 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(2);
});

const market = { method: 'state.update', params: [], id: null };

test.each([
  ['after an update', () => FakeWebSocket.last().receive(market)],
  [
    'after requests that nobody answers',
    (socket: SocketTradeImpl) => {
      const ask = () =>
        void socket.execute(request('x'), { scope: apiScopeCompat() }).catch(() => {});
      ask();
      // If the second request gave the first one more time, the ping would come after 9 seconds
      // instead of 5, and the line would outlast the 10 seconds below.
      setTimeout(ask, 4 * SECOND);
    },
  ],
])('%s a silent line is given up within 10 seconds, a quiet market is not', async (_, use) => {
  for (const isQuiet of [true, false]) {
    FakeWebSocket.install();
    const socket = socketMake();
    FakeWebSocket.last().open();
    // An answered ping keeps the line. Unanswered, it goes out 5 seconds after the use, and 5
    // seconds later the connection is replaced.
    FakeWebSocket.last().answersPings = isQuiet;
    await tick(20 * SECOND);
    use(socket);
    await tick(10 * SECOND);
    expect(FakeWebSocket.all).toHaveLength(isQuiet ? 1 : 2);
    expect(FakeWebSocket.all[0]!.methods().filter((it) => it === 'server.ping')).toHaveLength(1);
    socket.destroy();
  }
});

test('a line that takes long to answer is replaced once, and not again and again', async () => {
  socketMake();
  for (let round = 0; round < 15; round += 1) {
    const socket = FakeWebSocket.last();
    if (socket.readyState === FakeWebSocket.CONNECTING) socket.open();
    // Slower than the first patience of 5 seconds, so the first line is given up. That doubles the
    // patience to 10, and on the next line the answer after 8 seconds is in time.
    socket.pingTime = 8 * SECOND;
    socket.receive(market);
    await tick(20 * SECOND);
  }
  expect(FakeWebSocket.all).toHaveLength(2);
});

test('a phone that slept hears first what has come meanwhile', async () => {
  socketMake();
  const [socket] = FakeWebSocket.all;
  socket!.open();
  socket!.answersPings = false;
  // The ping went out at 50 seconds unanswered, so the line would be given up at 55.
  await tick(54 * SECOND);
  const now = performance.now.bind(performance);
  // The clock jumps by 30 seconds while the timers don't, as after a sleep. The connection must
  // outlive the overdue limit until the answer arrives.
  jest.spyOn(performance, 'now').mockImplementation(() => now() + 30 * SECOND);
  await tick(4 * SECOND);
  socket!.receive({ id: -1, result: 'pong' });
  await tick(40 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(1);
});
