/** @jest-environment node */
import type { ReceiptAck, ReceiptItem } from '../api/conversations';
import { ChatError } from '../base/ChatError';
import { createRetryPolicy, systemClock } from '../base/timing';
import { READ_DWELL_MS, ReadGate } from './ReadGate';
import { ReceiptController } from './ReceiptController';

// The waits below pass when the test advances the time, not in real time.
jest.useFakeTimers();

const SEEN = { conversationVisible: true, appVisible: true, windowFocused: true };
/**
 * Both rows are offered together, but just the fully visible one is expected to be read.
 */
const ROWS = [
  { seq: 5n, visibleFraction: 1 },
  { seq: 7n, visibleFraction: 0.2 },
];

test('a row is read once, when it has stayed in view of a screen that is really shown', () => {
  const onRead = jest.fn();
  const gate = new ReadGate(systemClock, onRead);
  const look = (ms: number) => {
    gate.observe('a', ROWS);
    jest.advanceTimersByTime(ms);
  };
  // No signals have been set yet, so this full dwell does not count.
  look(READ_DWELL_MS);
  gate.setSignals('a', SEEN);
  look(READ_DWELL_MS - 1);
  // Hidden one millisecond early, which loses the dwell so far.
  gate.setSignals('a', { ...SEEN, appVisible: false });
  look(READ_DWELL_MS);
  gate.setSignals('a', SEEN);
  // The screen is shown again, but no rows have been observed since, so time alone reads nothing.
  jest.advanceTimersByTime(READ_DWELL_MS);
  expect(onRead).not.toHaveBeenCalled();

  look(READ_DWELL_MS - 1);
  // A repeated look must not restart the dwell: this last millisecond completes it. The look after
  // it must not report the row again.
  look(1);
  look(READ_DWELL_MS);
  expect(onRead.mock.calls).toEqual([['a', 5n]]);
});

/** The first call ends as given, all later ones well. */
function receiptsMake(first?: ChatError | ReceiptAck[]) {
  const calls: string[] = [];
  const receipts = new ReceiptController({
    clock: systemClock,
    logger: { warn: jest.fn() },
    retryDelayMs: createRetryPolicy(systemClock, () => 0).delayMs,
    async ackBatch(items: ReceiptItem[]) {
      // One string per request, such as "a 9 9" for id, delivered and read. A null joins as an
      // empty string, so a report without a read mark becomes "a 6".
      calls.push(items.map((item) => Object.values(item).join(' ').trim()).join());
      if (calls.length === 1 && first) return Array.isArray(first) ? first : Promise.reject(first);
      return items.map(({ conversationId }) => ({ kind: 'stored', conversationId, cursor: null }));
    },
  });
  return { receipts, calls };
}

test('marks travel together, only upward, and not when the server has them', async () => {
  const { receipts, calls } = receiptsMake();
  receipts.markDelivered('a', 4n);
  receipts.markRead('a', 9n);
  receipts.markDelivered('b', 3n);
  receipts.markRead('c', 10n);
  // Clears the pending 10 before its deadline, which is why c is missing from the expected call.
  receipts.seed('c', { deliveredSeq: 12n, lastReadSeq: 12n });
  await jest.runAllTimersAsync();
  // 8 is below the 9 already sent, so the flush has nothing to send.
  receipts.markRead('a', 8n);
  await receipts.flushAll();
  expect(calls).toEqual(['a 9 9,b 3']);
});

test.each([
  { first: new ChatError('NETWORK', '', {}, true), later: ['a 5 5', 'a 6'] },
  { first: [], later: ['a 5 5', 'a 6'] },
  { first: new ChatError('NOT_FOUND', ''), later: ['a 6'] },
  { first: new ChatError('FORBIDDEN', ''), later: [] },
])('after a report that ends in $first, these follow: $later', async ({ first, later }) => {
  const { receipts, calls } = receiptsMake(first);
  receipts.markRead('a', 5n);
  await jest.runAllTimersAsync();
  receipts.markDelivered('a', 6n);
  await jest.runAllTimersAsync();
  // The first call is left out. Where 5 is retried, the later 6 travels alone because the read
  // mark is already sent.
  expect(calls.slice(1)).toEqual(later);
});

test('when the server asks to wait, every conversation waits', async () => {
  const { receipts, calls } = receiptsMake(
    new ChatError('RATE_LIMITED', '', { retryAfter: '30' }, true),
  );
  receipts.markRead('a', 5n);
  await receipts.flushAll();
  // Its own delay would end after 200 ms, but the wait caused by a holds b back too, and both
  // leave in one request.
  receipts.markRead('b', 2n);
  await jest.advanceTimersByTimeAsync(29_999);
  expect(calls).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(1);
  expect(calls[1]).toBe('a 5 5,b 2 2');
});
