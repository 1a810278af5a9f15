/** @jest-environment node */
import { randomUUID } from 'node:crypto';
import { systemClock } from '#/features/support/chat/base/timing';
import {
  CloseCode,
  conversationChannel,
  ReplyCode,
} from '#/features/support/chat/realtime/protocol';
import { eventsOf } from '#/features/support/chat/state/PageRows';
import { UNLISTED_SYNC_DELAY_MS } from '#/features/support/chat/sync/SyncEngine';
import { describeMessage } from '#/features/support/chat/view/message';
import { messageStatusOf } from '#/features/support/chat/view/timeline';
import { isRenderable } from '#/features/support/chat/wire/vocabulary';
import { answerHold, customerMake, customerStart, managerStart } from '../../testChat';
import { testExchangeStart } from '../../testExchange';
import { Chat } from './Chat';
import { MANAGER } from './ChatAccess';
import { DEMO_CHATS } from './chatSeed';

const { long: LONG, untitled: SHORT } = DEMO_CHATS;
const API = '/chat/api/user/v1';
const SYNC = `${API}/conversations:sync`;
const SEEN = { conversationVisible: true, appVisible: true, windowFocused: true };

/**
 * Starts a new exchange for each test, so faults and messages of one don't reach another. The
 * helpers work on the server's Chat directly, without a manager's client in between.
 */
async function worldStart() {
  const world = await testExchangeStart();
  const chat = world.exchange.product(Chat);
  // The messages are written before this returns, so a test can rely on them being in the server's
  // log. Each has a clientMsgId of its own and so counts as a new message, though the text
  // repeats.
  const managerWrites = (id: string, count = 1, text = 'news') => {
    for (let done = 0; done < count; done += 1) {
      chat.send(MANAGER, chat.get(MANAGER, id), { clientMsgId: randomUUID(), text });
    }
  };
  /** Pages both ways to the ends; the client must then hold just what the server does. */
  const expectWhole = async (customer: ReturnType<typeof customerMake>, id: string) => {
    // The user's side of the log is the yardstick. It must hold at least one event.
    const log = chat.get(MANAGER, id).events.user;
    // Paging or comparing before the cursor has reached the log's last event would race with
    // deliveries that are still on their way.
    await customer.until(() => customer.at(id).cursor === log.at(-1)!.seq);
    while (customer.at(id).hasMoreNewer) await customer.loadNewer(id);
    while (customer.at(id).hasMoreOlder) await customer.loadOlder(id);
    // Events that can't be rendered make no row, so they are left out of the expected list.
    // Comparing whole lists catches a hole, a duplicate and a wrong order alike: 1, 2, 4 fails
    // against 1, 2, 3, 4.
    expect(eventsOf(customer.at(id).messages).map(({ seq }) => Number(seq))).toEqual(
      log.filter(isRenderable).map(({ seq }) => Number(seq)),
    );
    expect(customer.at(id).unread).toBe(chat.get(MANAGER, id).unread('user'));
  };
  return { ...world, managerWrites, expectWhole };
}

test('each side sees the other read, type and answer', async () => {
  const world = await worldStart();
  const customer = await customerStart(world);
  const manager = await managerStart(world.url);
  await customer.openConversation(LONG);
  const { headSeq } = customer.at(LONG);
  // Opening the thread alone reads nothing: the two seeded unread messages are still counted here.
  expect(customer.getState().totalUnread).toBe(2);

  customer.setReadSignals(LONG, SEEN);
  // The newest row, wholly visible, moves the customer's read cursor to headSeq; the manager sees
  // that as the peer's cursor.
  customer.observeVisibleRows(LONG, [{ seq: headSeq, visibleFraction: 1 }]);
  await manager.until(() => manager.at(LONG).peerCursor.lastReadSeq === headSeq);
  await customer.until(({ totalUnread }) => totalUnread === 0);

  manager.setComposing(LONG, true);
  await customer.until(() => customer.at(LONG).peerTyping);
  await manager.sendText(LONG, 'See https://ethereum.org/en/staking.');
  // A function, because the messages change with each event and a stored row would go stale.
  const last = () => customer.at(LONG).messages.at(-1)!;
  await customer.until(() => describeMessage(last()).links[0]?.card?.siteName === 'Ethereum.org');
  // The message must have ended the typing mark. It counts as unread because its row hasn't been
  // reported visible.
  expect(customer.at(LONG)).toMatchObject({ peerTyping: false, unread: 1 });

  await customer.sendText(LONG, 'Thanks');
  // Without this wait, headSeq could still lie before "Thanks", and marking that as read would
  // never turn the customer's message to 'read'.
  await manager.until(() => manager.at(LONG).unread === 1);
  manager.markRead(LONG, manager.at(LONG).headSeq);
  await customer.until(
    () => messageStatusOf(last(), customer.at(LONG).peerCursor.lastReadSeq) === 'read',
  );
});

test('live events wait for a catch-up of several pages', async () => {
  const world = await worldStart();
  const sync = answerHold(/:sync/);
  const customer = await customerStart(world, {
    // The first one only learns where the conversations stand.
    onAnswer: (request) => request.body?.includes('afterSeq') && sync.onAnswer(request),
  });
  // While the customer is away, the 120 messages can only reach it through the catch-up, whose
  // answer is held below.
  customer.disconnect();
  world.managerWrites(SHORT, 120);
  await customer.connect();
  await sync.arrived;
  world.managerWrites(SHORT, 1, 'live');
  // The summary shows the live message already, which proves that it has arrived. Only then does
  // its absence from the thread mean that it waits, and not that the check came too early.
  await customer.until(() => customer.at(SHORT).lastMessage?.text === 'live');
  expect(customer.texts(SHORT)).not.toContain('live');
  sync.release();
  await world.expectWhole(customer, SHORT);
});

test('after a reload, the thread fills with history though the catch-up brought one message', async () => {
  const world = await worldStart();
  const stored = new Map<string, string>();
  // This first customer only fills the store and goes; the next one starts from what it left, as
  // after a reload.
  (await customerStart(world, { stored })).destroy();
  world.managerWrites(LONG);
  const customer = await customerStart(world, { stored });
  // The store kept the place in the log but no rows, so the one missed message stands alone until
  // the thread is opened.
  expect(customer.texts(LONG)).toEqual(['news']);
  await customer.openConversation(LONG);
  expect(customer.texts(LONG)).toHaveLength(50);
  await world.expectWhole(customer, LONG);
});

test.each(['before', 'after'])(
  'a catch-up page that lands %s an open leaves no hole when the connection then breaks',
  async (when) => {
    const world = await worldStart();
    const stored = new Map<string, string>();
    (await customerStart(world, { stored })).destroy();
    world.managerWrites(SHORT, 150);
    await world.control('fault', { path: SYNC, after: 1, isSilent: true });
    const [sync, page] = [answerHold(/:sync/), answerHold(/events/)];
    const customer = customerMake(world, {
      stored,
      // The page hold sees a request only when the sync hold returns nothing for it, so one client
      // can have both kinds of answer held.
      onAnswer: (request) => sync.onAnswer(request) ?? page.onAnswer(request),
    });
    // Not awaited: both requests have to be under way together, and connecting can't get past an
    // answer that is still held.
    void customer.connect();
    const opening = customer.openConversation(SHORT);
    await Promise.all([sync.arrived, page.arrived]);
    // Each step is a function so that its release happens only in its turn. LONG being synced
    // shows that the catch-up page has been taken in.
    const steps = [
      () => [sync.release(), customer.until(() => customer.at(LONG).synced)],
      () => [page.release(), opening],
    ];
    // 'before' lets the catch-up page land first, 'after' the thread's page. Each step is awaited
    // to its end, or the two could still overlap.
    for (const step of when === 'before' ? steps : steps.reverse()) await Promise.all(step());
    customer.disconnect();
    await world.expectWhole(customer, SHORT);
  },
);

test('away from the newest events, live messages count but make no row', async () => {
  const world = await worldStart();
  // Matches a page request whose query begins with limit, as the later return to the newest events
  // sends it. Opening at a search hit isn't held.
  const newest = answerHold(/events\?limit/);
  const customer = await customerStart(world, { onAnswer: newest.onAnswer });
  const { hits } = await customer.search('i’m ELENA');
  await customer.openConversationAt(LONG, hits[0]!.seq);
  const { messages } = customer.at(LONG);
  expect(messages.some(({ event }) => event?.id === hits[0]!.eventId)).toBe(true);

  world.managerWrites(LONG, 3);
  // The two seeded unread messages and the three new ones make 5.
  await customer.until(() => customer.at(LONG).unread === 5);
  // Compares identity, not content: the live messages must leave the very same array in place.
  expect(customer.at(LONG).messages).toBe(messages);

  const returning = customer.openConversation(LONG);
  await newest.arrived;
  // Written while the page's answer is held, so the client has to join a live event to a page that
  // is still on its way. Unread goes from 5 to 6.
  world.managerWrites(LONG, 1, 'while the page was on its way');
  await customer.until(() => customer.at(LONG).unread === 6);
  newest.release();
  await returning;
  expect(customer.at(LONG).hasMoreNewer).toBe(false);
  await world.expectWhole(customer, LONG);
});

test('a conversation that the manager starts appears, and misses nothing before its channel is there', async () => {
  const world = await worldStart();
  let id = '';
  const customer = await customerStart(world, {
    // Writes at the moment the client asks for the conversation's token, so before its channel can
    // deliver anything. The id is read at that moment, which is why it may be set later.
    onAnswer: ({ url }) => url.includes('token?conversation_id') && world.managerWrites(id),
  });
  const manager = await managerStart(world.url);
  const draftId = manager.createDraft(world.me.account.externalId);
  await manager.sendText(draftId, 'An offer for you');
  // The draft has only a local id until its message has been sent; the server's id can be resolved
  // after that.
  await manager.untilSent(draftId);
  id = manager.resolveConversationId(draftId);
  // The two seeded unread messages and the offer.
  await customer.until(({ totalUnread }) => totalUnread === 3);
  expect(customer.at(id).lastMessage?.text).toBe('An offer for you');

  await customer.openConversation(id);
  world.managerWrites(id);
  await world.expectWhole(customer, id);
  // The offer, the message written during the token request and the one written after the opening.
  expect(customer.texts(id)).toHaveLength(3);
});

test('the answer to an own send doesn’t move the cursor past what is still to come', async () => {
  const world = await worldStart();
  const channel = conversationChannel(SHORT, 'user');
  // With its channel refused, SHORT gets no live events, so "news" can't arrive that way.
  await world.control('chat-subscription-refuse', { channel, code: ReplyCode.AccessChanged });
  const customer = await customerStart(world);
  expect(customer.getState().connection.status).toBe('ready');
  world.managerWrites(SHORT);
  // The server places this after "news", which the client doesn't have yet.
  await customer.sendText(SHORT, 'mine');
  await customer.untilSent(SHORT);
  expect(customer.texts(SHORT)).not.toContain('news');

  // Losing the socket forces a new catch-up. Had the cursor moved to the client's own message, the
  // catch-up would start behind "news", and the comparison would find the hole.
  await world.control('drop', { path: '/chat/socket' });
  await world.expectWhole(customer, SHORT);
});

// requests counts the catch-up calls and opens the calls for a token. Two answers of 429 and one
// that succeeds make 3 requests on one connection. After a 503 or an empty body the client
// connects anew, hence 2 of both.
test.each([
  { fault: { status: 429, headers: { 'retry-after': '0' }, times: 2 }, requests: 3, opens: 1 },
  { fault: { status: 400 }, requests: 4, opens: 1 },
  { fault: { status: 503 }, requests: 2, opens: 2 },
  { fault: { status: 200, body: {} }, requests: 2, opens: 2 },
])('a catch-up gets past $fault', async ({ fault, requests, opens }) => {
  const world = await worldStart();
  await world.control('fault', { path: SYNC, ...fault });
  const asked: string[] = [];
  const customer = await customerStart(world, { onAnswer: ({ url }) => asked.push(url) });
  expect(asked.filter((url) => url.includes(':sync'))).toHaveLength(requests);
  expect(asked.filter((url) => url.includes('/token'))).toHaveLength(opens);
  await world.expectWhole(customer, LONG);
});

test('seeing an own message that was sent from further up doesn’t read what lies between', async () => {
  const world = await worldStart();
  // Enough messages that a page opened at the start doesn't reach the newest ones.
  world.managerWrites(SHORT, 80);
  const customer = await customerStart(world);
  await customer.openConversationAt(SHORT, 1n);
  await customer.sendText(SHORT, 'from further up');
  await customer.untilSent(SHORT);

  const { messages, myCursor, newestLoadedSeq } = customer.at(SHORT);
  // The last loaded row from further up and the client's own message, which stand side by side
  // although unloaded messages lie between them.
  const lastTwo = eventsOf(messages).slice(-2);
  customer.setReadSignals(SHORT, SEEN);
  customer.observeVisibleRows(
    SHORT,
    lastTwo.map(({ seq }) => ({ seq, visibleFraction: 1 })),
  );
  await customer.until(() => customer.at(SHORT).myCursor.lastReadSeq > myCursor.lastReadSeq);
  expect(customer.texts(SHORT).at(-1)).toBe('from further up');
  // The cursor stops at the last event loaded without a gap. Going on to the own message would
  // mark messages as read that were never shown.
  expect(Number(customer.at(SHORT).myCursor.lastReadSeq)).toBe(Number(newestLoadedSeq));
});

test('a conversation whose channel is refused is polled, again and again', async () => {
  const world = await worldStart();
  const channel = conversationChannel(SHORT, 'user');
  await world.control('chat-subscription-refuse', { channel, code: ReplyCode.AccessChanged });
  // Shortens only the timer of the polling delay, which it knows by its length; the other timers
  // keep theirs.
  const hurried = (action: () => void, ms: number) =>
    setTimeout(action, ms === UNLISTED_SYNC_DELAY_MS ? 20 : ms);
  const customer = await customerStart(world, { clock: { ...systemClock, setTimeout: hurried } });

  // Two rounds, since a single one would pass even if polling stopped after its first answer.
  for (const text of ['first', 'second']) {
    world.managerWrites(SHORT, 1, text);
    await customer.until(() => customer.texts(SHORT).includes(text));
  }
  await world.expectWhole(customer, SHORT);
});

test('a conversation whose catch-up fails in passing is tried again alone, on the same socket', async () => {
  const world = await worldStart();
  const error = { code: 'INTERNAL', message: 'Not now' };
  // The request itself succeeds with 200, and each conversation carries an error of its own, so
  // the failure isn't one of the whole catch-up.
  const items = Object.values(DEMO_CHATS).map((conversationId) => ({ conversationId, error }));
  await world.control('fault', { path: SYNC, status: 200, body: { items } });
  const customer = await customerStart(world);
  const statuses: string[] = [];
  // Listens only once the customer has started, so any later change of the connection is recorded.
  // The list staying empty proves that the retry needed no new socket.
  customer.on('connection', (status) => statuses.push(status));
  world.managerWrites(SHORT);

  await world.expectWhole(customer, SHORT);
  expect(statuses).toEqual([]);
});

test('a thread opens beside a sequence number that a note has taken', async () => {
  const world = await worldStart();
  const chat = world.exchange.product(Chat);
  const note = { clientMsgId: randomUUID(), text: 'Prefers mornings' };
  // The note uses up a sequence number in the conversation, but the customer's log has no event
  // under it.
  const { seq } = chat.note(MANAGER, chat.get(MANAGER, LONG), note).event;
  world.managerWrites(LONG, 60);
  const customer = await customerStart(world);

  await customer.openConversationAt(LONG, seq);
  const seqs = eventsOf(customer.at(LONG).messages).map((event) => event.seq);
  // The thread is opened at a number that the customer can't find, and must still show the
  // neighbours on both sides.
  expect(seqs).toEqual(expect.arrayContaining([seq - 1n, seq + 1n]));
  expect(customer.at(LONG)).toMatchObject({ hasMoreOlder: true, hasMoreNewer: true });
  await world.expectWhole(customer, LONG);
});

test('a conversation that is gone is forgotten with its unsent messages', async () => {
  const world = await worldStart();
  const stored = new Map<string, string>();
  const customer = customerMake(world, { stored });
  const settled = jest.fn();
  customer.on('sendSettled', ({ error }) => settled(error?.code));
  const gone = randomUUID();
  // Sent before connecting, to an id that the server doesn't know, so it waits as an unsent
  // message.
  await customer.sendText(gone, 'to nowhere');
  await customer.connect();
  await customer.untilReady();
  expect(customer.getState().order).not.toContain(gone);
  expect(settled.mock.calls).toEqual([['NOT_FOUND']]);
  // The store must forget it too, or a reload would bring the conversation back.
  expect([...stored.values()].join()).not.toContain(gone);
});

// Both ends of the terminal range are fatal, and the code just above it is not.
test.each([
  [CloseCode.Reconnect, 'ready'],
  [CloseCode.TokenExpired, 'ready'],
  [CloseCode.TokenInvalid, 'ready'],
  [CloseCode.TerminalFirst, 'fatal'],
  [CloseCode.TerminalLast, 'fatal'],
  [CloseCode.TerminalLast + 1, 'ready'],
])('a disconnect with %i ends in "%s"', async (code, status) => {
  const world = await worldStart();
  const customer = await customerStart(world);
  await world.control('chat-disconnect', { code });
  // The status is 'ready' before the disconnect already, so without lastError the first cases
  // would pass at once.
  await customer.until(({ connection }) => connection.lastError && connection.status === status);
  expect(customer.getState().connection.lastError?.context.disconnectCode).toBe(code);
});

test.each([
  [1, 'ready'],
  [2, 'fatal'],
])('a token that is refused %i times ends in "%s"', async (times, status) => {
  const world = await worldStart();
  await world.control('fault', { path: `${API}/realtime/token`, status: 401, times });
  const customer = customerMake(world);
  await customer.connect();
  // Waits for either outcome, so a wrong one fails at the comparison below instead of running into
  // a timeout.
  await customer.until(({ connection }) => ['ready', 'fatal'].includes(connection.status));
  expect(customer.getState().connection.status).toBe(status);
});
