/*
 * Puts both sockets on fake connections and starts the watch once for all tests, which then play
 * page visibility, sleep and network events. The tests share these connections and run in order,
 * each leaving two open for the next. New connections stay unopened until `socketsOpen` is called.
 */
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { BackSocket } from '../socketEvent/BackSocket';
import { BackSocketWebSocket } from '../socketEvent/BackSocketWebSocket';
import { socketBackConnectionAllow, socketBackInit } from '../socketEvent/socketBack';
import { socketTradeShared } from '../socketTrade/socketTradeShared';
import { FakeWebSocket } from './FakeWebSocket';
import { socketsWatch } from './socketsWatch';

const MINUTE = 60_000;

function pageShow(visibilityState: 'visible' | 'hidden') {
  // Shadows the document's own getter; without `configurable` the next call couldn't redefine it.
  Object.defineProperty(document, 'visibilityState', {
    value: visibilityState,
    configurable: true,
  });
  document.dispatchEvent(new Event('visibilitychange'));
}

const openCount = () => FakeWebSocket.all.filter(({ readyState }) => readyState === 1).length;

function socketsOpen() {
  for (const socket of FakeWebSocket.all.filter(({ readyState }) => readyState === 0)) {
    socket.open();
  }
}

beforeAll(async () => {
  jest.useFakeTimers();
  FakeWebSocket.install();
  captureInit({ onEvent: () => {}, onException: () => '', onLog: () => {} });
  socketBackInit(() => new BackSocket(new BackSocketWebSocket('ws://exchange')));
  await socketBackConnectionAllow();
  socketTradeShared();
  socketsOpen();
  socketsWatch();
});

test('out of sight commits wait, and after a minute the market streams end', () => {
  pageShow('hidden');
  expect(socketTradeShared().store.canCommit).toBe(false);
  jest.advanceTimersByTime(MINUTE);
  // Only the trade socket has been closed; the event socket stays.
  expect(openCount()).toBe(1);
  // Exactly a minute counts as long enough, so the event connection is renewed as well.
  pageShow('visible');
  socketsOpen();
  expect(socketTradeShared().store.canCommit).toBe(true);
  expect(openCount()).toBe(2);
});

test('connections from before the phone slept are replaced', () => {
  // Closed connections stay in the list, so its growth counts the new ones.
  const before = FakeWebSocket.all.length;
  jest.advanceTimersByTime(5000);
  pageShow('hidden');
  // Moves the clock without running timers, as sleep does: the closing timer hasn't fired, and
  // only the ten minutes between the dates reveal the gap.
  jest.setSystemTime(Date.now() + 10 * MINUTE);
  pageShow('visible');
  socketsOpen();
  expect(FakeWebSocket.all.length).toBe(before + 2);
  expect(openCount()).toBe(2);
});

test('connections from before a lost network are replaced', () => {
  const before = FakeWebSocket.all.length;
  jest.advanceTimersByTime(1000);
  // Set before each event, so that whoever reads it while handling the event finds the matching
  // state.
  const online = jest.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  window.dispatchEvent(new Event('offline'));
  online.mockReturnValue(true);
  window.dispatchEvent(new Event('online'));
  socketsOpen();
  expect(FakeWebSocket.all.length).toBe(before + 2);
  expect(openCount()).toBe(2);
});
