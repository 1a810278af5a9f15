/*
 * Drives a BackSocket over a BackSocketWebSocket whose network side is FakeWebSocket, and compares
 * what one listener hears, in order. Each test plays the server through the latest fake socket and
 * moves fake time, so that pauses and silences pass at once. The number of fake sockets made so
 * far shows whether a connection was opened anew.
 */
import { focusManager } from '@tanstack/react-query';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { FakeWebSocket } from '../socket/FakeWebSocket';
import { BackSocket } from './BackSocket';
import { BackSocketWebSocket } from './BackSocketWebSocket';
import { SocketBackSimpleSubscription } from './SocketBackSimpleSubscription';

const SECOND = 1000;

/** A socket with one listener, and what that heard. */
function setUp() {
  const socket = new BackSocket(new BackSocketWebSocket('ws://exchange'));
  const heard: string[] = [];
  socket.subscribe(new SocketBackSimpleSubscription<string>('news'), {
    onConnect: ({ isFirst }) => heard.push(isFirst ? 'first connect' : 'reconnect'),
    onDisconnect: () => heard.push('disconnect'),
    onMessage: (text) => heard.push(text),
    onCommit: () => heard.push('commit'),
  });
  return { socket, heard };
}

beforeEach(() => {
  jest.useFakeTimers();
  FakeWebSocket.install();
  // BackSocketWebSocket reports a text it can't read through the capture runtime, so that needs
  // hooks, here ones that do nothing.
  captureInit({ onEvent: () => {}, onException: () => '', onLog: () => {} });
});

afterEach(() => jest.useRealTimers());

test('what was pushed is committed before the connection is forbidden', async () => {
  const { socket, heard } = setUp();
  await socket.connectionAllow();
  // The second call finds the connection allowed already and opens nothing, or the count at the
  // end would be 3.
  await socket.connectionAllow();
  const first = FakeWebSocket.last();
  first.open();
  first.receive({ name: 'news', payload: 'hello' });
  // The parse error is caught and reported, so the listener hears nothing of it and the connection
  // goes on.
  first.onmessage?.({ data: 'not JSON' });
  // Closing takes the handlers off the socket, so the single "disconnect" comes from
  // connectionForbid itself, after the commit.
  socket.connectionForbid();
  expect(heard).toEqual(['first connect', 'hello', 'commit', 'disconnect']);

  // The next session's connection counts as a reconnection: all that is shown must be reloaded.
  await socket.connectionAllow();
  FakeWebSocket.last().open();
  expect(heard.at(-1)).toBe('reconnect');
  expect(FakeWebSocket.all).toHaveLength(2);
});

test('a lost connection comes back by itself, a forbidden one does not', async () => {
  const { socket, heard } = setUp();
  await socket.connectionAllow();
  FakeWebSocket.last().open();
  FakeWebSocket.last().drop();
  // The pause before a reconnection is 5 seconds, so the second socket exists from here on.
  jest.advanceTimersByTime(5 * SECOND);
  FakeWebSocket.last().open();
  expect(heard).toEqual(['first connect', 'disconnect', 'reconnect']);

  FakeWebSocket.last().drop();
  // Forbidding clears the reconnection timer that the drop has just started.
  socket.connectionForbid();
  jest.advanceTimersByTime(60 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(2);
});

test('while nobody is there, only a connection that the exchange has closed itself is opened anew', async () => {
  const { socket } = setUp();
  await socket.connectionAllow();
  FakeWebSocket.last().open();
  focusManager.setFocused(false);
  // Codes from 4000 on reconnect after the pause without waiting for the user's attention.
  FakeWebSocket.last().drop(4001);
  jest.advanceTimersByTime(5 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(2);

  // Without such a code the next attempt waits for focus, even for an hour.
  FakeWebSocket.last().drop();
  jest.advanceTimersByTime(3600 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(2);
  focusManager.setFocused(true);
  expect(FakeWebSocket.all).toHaveLength(3);
  socket.connectionForbid();
});

test('a first connection that comes late may have missed events', async () => {
  const { socket, heard } = setUp();
  await socket.connectionAllow();
  // The first connection has 5 seconds to open. After that it's announced with isFirst false.
  jest.advanceTimersByTime(5 * SECOND);
  FakeWebSocket.last().open();
  expect(heard).toEqual(['reconnect']);
});

test('a line that was said to be alive is replaced once nothing says so any more', async () => {
  const { socket, heard } = setUp();
  await socket.connectionAllow();
  FakeWebSocket.last().open();
  // No "alive" has come yet, so opening ended the watch for silence and a quiet minute is fine.
  jest.advanceTimersByTime(60 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(1);
  FakeWebSocket.last().receive({ name: 'alive' });
  jest.advanceTimersByTime(20 * SECOND);
  FakeWebSocket.last().receive({ name: 'alive' });
  // The second "alive" started the 25 seconds again: 24 have passed since then, though 44 since
  // the first one.
  jest.advanceTimersByTime(24 * SECOND);
  expect(heard).toEqual(['first connect']);
  jest.advanceTimersByTime(SECOND);
  // Another one that opens, though nobody is behind it.
  FakeWebSocket.last().open();
  // The new socket needs no "alive" of its own to be watched: that the exchange sends them is
  // remembered across connections.
  jest.advanceTimersByTime(25 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(3);
  expect(heard).toEqual(['first connect', 'disconnect', 'reconnect', 'disconnect']);
  socket.connectionForbid();
  jest.advanceTimersByTime(60 * SECOND);
  expect(FakeWebSocket.all).toHaveLength(3);
});

test('only the handler of the latest connection is heard', async () => {
  const { socket, heard } = setUp();
  const stale = socket.delegateHandler();
  // Making a second handler is enough to mute the first; no connection is needed.
  socket.delegateHandler();
  stale({ kind: 'message', value: { name: 'news', payload: 'late' } } as Parameters<
    typeof stale
  >[0]);
  expect(heard).toEqual([]);
});
