/** @jest-environment node */
import { systemClock } from '../base/timing';
import {
  type ChatSocket,
  CONNECT_TIMEOUT_MS,
  createWebSocketTransport,
  DEFAULT_PING_SLACK_MS,
} from './transport';

jest.useFakeTimers();

/**
 * Answers the connect command, whose id is 1, and announces a ping every 25 seconds.
 */
const GREETING = '{"id":1,"connect":{"client":"c","ping":25}}';

/**
 * Connects with channel "a" over a fake socket. Its onopen isn't called, so no connect command
 * shows up in the sent list.
 */
function transportOpen() {
  const sent: unknown[] = [];
  const socket: ChatSocket = {
    send: (text) => sent.push(JSON.parse(text)),
    close: jest.fn(),
    onopen: null,
    onmessage: null,
    onerror: null,
    onclose: null,
  };
  const logger = { debug: jest.fn(), warn: jest.fn() };
  const transport = createWebSocketTransport({
    clock: systemClock,
    logger,
    socketFactory: () => socket,
  });
  const listener = jest.fn();
  transport.connect({ url: 'wss://chat.test', token: 't', channels: ['a'] }, listener);
  // Joins the lines into a single socket message, so that one test input can mix good and bad
  // lines.
  const receive = (...lines: string[]) => socket.onmessage!({ data: lines.join('\n') });
  const heard = (kind: string) => listener.mock.calls.flat().filter((event) => event.kind === kind);
  return { transport, socket, sent, receive, heard };
}

test('channels wait for the greeting, and a malformed line costs only itself', () => {
  const { transport, sent, receive, heard } = transportOpen();
  // Still before the greeting, so these go to the queue: the second "b" merges with the first, and
  // "c" leaves again unsent.
  for (const channel of ['b', 'b', 'c']) transport.subscribe(channel);
  transport.unsubscribe('c');
  // The greeting sends "a" as id 2 and "b" as id 3, which the later lines then answer. The closing
  // empty object is a ping.
  receive(GREETING, '{oops', '{"id":2,"subscribe":{}}', '{"id":3,"error":{"code":103}}', '{}');
  // Already subscribed, so this sends nothing.
  transport.subscribe('a');
  expect(sent).toEqual([
    { id: 2, subscribe: { channel: 'a' } },
    { id: 3, subscribe: { channel: 'b' } },
    {},
  ]);
  expect(heard('subscribed')).toMatchObject([{ channel: 'a' }]);
  expect(heard('subscribeFailed')).toMatchObject([{ channel: 'b', code: 103, temporary: false }]);
});

// The wait of 25,000 ms alone stays below the 35,000 ms at which the ping watch ends the
// connection, so there the socket's own code 1000 is heard.
test.each([
  { lines: [], wait: CONNECT_TIMEOUT_MS, code: 4000, reason: 'no connect reply' },
  { lines: [GREETING], wait: 25_000 + DEFAULT_PING_SLACK_MS, code: 4000, reason: 'no ping' },
  { lines: [GREETING], wait: 25_000, code: 1000, reason: 'socket closed' },
  { lines: ['{"id":1,"error":{"code":109,"message":"old"}}'], wait: 0, code: 3005, reason: 'old' },
  { lines: ['{"id":1,"error":{"code":101,"message":"no"}}'], wait: 0, code: 3500, reason: 'no' },
  {
    lines: ['{"push":{"disconnect":{"code":3501,"reason":"go"}}}'],
    wait: 0,
    code: 3501,
    reason: 'go',
  },
])('a connection ends once, with $code "$reason"', ({ lines, wait, code, reason }) => {
  const { socket, receive, heard } = transportOpen();
  receive(...lines);
  jest.advanceTimersByTime(wait);
  // In the other rows the connection has ended by now, and this late close must not be reported a
  // second time.
  socket.onclose!({ code: 1000 });
  jest.runAllTimers();
  expect(heard('disconnected')).toMatchObject([{ code, reason }]);
});

test('after a close, nothing of that socket is heard', () => {
  const { transport, socket, receive, heard } = transportOpen();
  transport.close();
  // The handlers are still attached after a close, so it is the connection itself that must drop
  // this.
  receive(GREETING);
  socket.onclose!({});
  jest.runAllTimers();
  expect([...heard('connected'), ...heard('disconnected')]).toEqual([]);
});
