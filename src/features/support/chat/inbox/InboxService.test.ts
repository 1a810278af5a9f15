/** @jest-environment node */
import type { HttpRequest } from '../api/httpClient';
import { createUserChatClient } from '../createUserChatClient';
import type { ChatSocket } from '../realtime/transport';
import { NOTIFICATION_FRESHNESS_MS, NOTIFICATION_QUIET_MS } from './NotificationService';

// The server is played by hand here, since a real one doesn't answer out of order on request.

jest.useFakeTimers();

const ID = '00000000-0000-4000-8000-000000000001';
const ALLOWED = { allowed: true };

/**
 * The text repeats the sequence number, so a test can tell which message is held. `itemOf(3, 2, {
 * read: 1 })` is a conversation whose newest message is 3, read up to 1, with 2 and 3 unread.
 */
function itemOf(headSeq: number, unread: number, { read = 0, age = 0 } = {}) {
  const createdAt = new Date(Date.now() - age).toISOString();
  return {
    conversation: { id: ID, headSeq, unread, myCursor: { lastReadSeq: read } },
    lastMessage: { seq: headSeq, actorType: 2, text: `${headSeq}`, createdAt },
    send: ALLOWED,
  };
}

const listOf = (item: ReturnType<typeof itemOf>, more = {}) => ({
  items: [item],
  totalUnread: item.conversation.unread,
  availability: 2,
  ...more,
});

async function clientStart() {
  // `list` may be a value or a promise, since the answer is awaited before it is sent. Tests
  // change both fields while the client runs.
  const server = { list: listOf(itemOf(1, 1)) as unknown, sendStatus: 200 };
  const socket = { send() {}, close() {} } as unknown as ChatSocket;
  const answerOf = ({ url }: HttpRequest) => {
    if (url.includes(':sync')) return { items: [{ conversationId: ID, ...itemOf(1, 1) }] };
    // Whatever is neither a sync nor a list, such as a send, is answered with an empty object.
    return /conversations(\?|$)/.test(url) ? server.list : {};
  };
  const client = createUserChatClient({
    actorId: 'me',
    baseUrl: '',
    getToken: async () => 'token',
    logger: { debug() {}, info() {}, warn() {}, error() {} },
    storage: { get: async () => null, set: async () => {}, remove: async () => {} },
    socketFactory: () => socket,
    http: {
      request: async (request) => ({
        status: request.url.endsWith('/messages') ? server.sendStatus : 200,
        headers: {},
        body: JSON.stringify(await answerOf(request)),
      }),
    },
  });
  const push = (signal: object) =>
    socket.onmessage!({
      data: JSON.stringify({ push: { pub: { data: { version: 1, ...signal } } } }),
    });
  // One number serves as the order of both the item and the total, so here the two are accepted or
  // refused together.
  const upsert = (order: number, item: ReturnType<typeof itemOf>) =>
    push({
      userUpsert: {
        totalOrder: order,
        itemOrder: order,
        totalUnread: item.conversation.unread,
        item,
      },
    });
  /** Starts a listing whose answer comes when the test says. */
  const listSlowly = async () => {
    let answer = (_: unknown) => {};
    server.list = new Promise((resolve) => (answer = resolve));
    const listing = client.listConversations();
    // Lets the request go out now, so that it takes this promise. Otherwise a second slow listing
    // would replace `server.list` first, and both would wait for the same answer.
    await jest.advanceTimersByTimeAsync(0);
    // Waiting for the listing too means that its page has been stored by the time the test goes
    // on.
    return (list: unknown) => Promise.all([answer(list), listing]);
  };
  await client.connect();
  // The server's answer to the connect command, given by hand. The wait after it lets the work
  // that follows from it run before a test begins.
  socket.onmessage!({ data: '{"id":1,"connect":{}}' });
  await jest.advanceTimersByTimeAsync(0);
  const at = () => client.getState().conversations[ID]!;
  const counts = () => [client.getState().totalUnread, at().unread];
  return { client, server, push, upsert, listSlowly, at, counts };
}

// Both lists set out before the upserts, so once order 9 is taken their total of 2 is out of date
// and is dropped. Order 7 is below 9 and changes nothing. The older list ends last, so its
// availability isn't stored either.
test('an older upsert or list never overwrites a newer one', async () => {
  const { client, upsert, listSlowly, at, counts } = await clientStart();
  const [older, newer] = [await listSlowly(), await listSlowly()];
  upsert(9, itemOf(4, 4));
  upsert(7, itemOf(3, 3));
  await newer(listOf(itemOf(2, 2)));
  await older(listOf(itemOf(2, 2), { availability: 1 }));
  expect(counts()).toEqual([4, 4]);
  expect(at().lastMessage?.text).toBe('4');
  expect(client.getState().access.availability).toBe('active');
});

// The server counted 2 and 3 as unread when its newest was 3, and 4 has arrived here since: 2 + 1
// = 3. After 2 is read here, the same count from the server comes to 3 - 1 = 2.
test('the unread count takes in what was read here and what arrived since the server counted', async () => {
  const { client, push, upsert, at } = await clientStart();
  for (const seq of [2, 3, 4]) {
    push({ event: { id: `e${seq}`, conversationId: ID, seq, type: 'message.text', text: {} } });
  }
  upsert(1, itemOf(3, 2, { read: 1 }));
  expect(at().unread).toBe(3);
  client.markRead(ID, 2n);
  upsert(2, itemOf(3, 2, { read: 1 }));
  expect(at().unread).toBe(2);
});

// Sends keep failing with 503 while the list goes on allowing them. The reasons are collected
// along the way because the refusal is gone again by the end, once the retried listing has been
// read.
test('an outage shuts the composer only until the inbox says that it is over', async () => {
  const { client, server, at } = await clientStart();
  const reasons = new Set<string | undefined>();
  client.subscribe(() => reasons.add(at().send?.reason));
  server.sendStatus = 503;
  await client.sendText(ID, 'Hello');
  await jest.advanceTimersByTimeAsync(120_000);
  expect(reasons).toContain('UNAVAILABLE');
  expect(at().send).toMatchObject(ALLOWED);
});

// Message 2 is one millisecond too old. 3 is announced, and 4 falls into the quiet time after it.
// When that has passed, 4 comes again but is no longer new, and 5 is announced.
test('a fresh message is announced once, and not right after another', async () => {
  const { client, upsert } = await clientStart();
  const announced: number[] = [];
  client.on('notification', ({ seq }) => announced.push(Number(seq)));
  upsert(1, itemOf(2, 2, { age: NOTIFICATION_FRESHNESS_MS + 1 }));
  upsert(2, itemOf(3, 3));
  upsert(3, itemOf(4, 4));
  jest.advanceTimersByTime(NOTIFICATION_QUIET_MS);
  upsert(4, itemOf(4, 4));
  upsert(5, itemOf(5, 5));
  expect(announced).toEqual([3, 5]);
});
