/** @jest-environment node */
import { decodeUploadAttachmentResponse } from '#/features/support/chat/api/attachments';
import type { Uploader } from '#/features/support/chat/ChatContext';
import { fileOf } from '#/features/support/chat/view/message';
import { answerHold, customerMake, customerStart, managerStart } from '../../testChat';
import { testExchangeStart } from '../../testExchange';
import { DEMO_CHATS } from './chatSeed';

const { long: LONG, untitled: SHORT, closed: CLOSED } = DEMO_CHATS;
const API = '/chat/api/user/v1';
const SEND = `${API}/conversations/${SHORT}/messages`;

/**
 * Reads the texts waiting in the stored outbox. No such key, as after a purge, counts as an empty
 * list.
 */
const outboxOf = (stored: Map<string, string>) =>
  JSON.parse([...stored].find(([key]) => key.endsWith('outbox'))?.[1] ?? '[]').map(
    (entry: { body: { text: string } }) => entry.body.text,
  );

test('messages written without a socket survive a reload and a lost answer: once and in order', async () => {
  const world = await testExchangeStart();
  const stored = new Map<string, string>();
  const manager = await managerStart(world.url);
  const before = await customerStart(world, { stored });
  // The fault is in place before the disconnect, so the client's attempts to reconnect meet it and
  // the three messages are written without a socket.
  await world.control('fault', { path: '/chat/socket', status: 503, times: 0 });
  await world.control('chat-disconnect', { code: 3000 });
  await before.until(({ connection }) => connection.status !== 'ready');
  for (const text of ['one', 'two', 'three']) await before.sendText(SHORT, text);
  before.destroy();

  // Sixty answers are more than the 50 events of one sync page, so the returning client cannot
  // catch up with a single page.
  const answers = Array.from({ length: 60 }, (_, index) => `answer ${index}`);
  for (const text of answers) await manager.sendText(SHORT, text);
  await manager.untilSent(SHORT);
  // The reset has to come before the new fault, because it clears whatever faults are set.
  await world.control('reset');
  await world.control('fault', { path: SEND, isAnswerLost: true });
  const after = await customerStart(world, { stored });
  await after.openConversation(SHORT);
  await after.untilSent(SHORT);
  await after.loadOlder(SHORT);
  await manager.until(() => manager.texts(SHORT).includes('three'));

  // The first two texts were there before the test. The customer's three come after the answers,
  // since they reached the service later, and a message sent twice because of the lost answer
  // would show up here.
  expect(after.texts(SHORT).slice(2)).toEqual([...answers, 'one', 'two', 'three']);
  expect(manager.texts(SHORT)).toEqual(after.texts(SHORT));
  // The customer's own three messages do not count as unread, and opening the conversation has not
  // marked the answers as read.
  expect(after.at(SHORT).unread).toBe(60);
});

test('a draft becomes one conversation, and takes its later messages along, though a reload cuts its create short', async () => {
  const world = await testExchangeStart();
  const stored = new Map<string, string>();
  const create = answerHold(/conversations$/);
  const before = await customerStart(world, {
    stored,
    // Listing conversations uses the same path with GET, so the method must be checked to hold
    // just the create.
    onAnswer: (request) => request.method === 'POST' && create.onAnswer(request),
  });
  const draftId = before.createDraft();
  for (const text of ['one', 'two']) await before.sendText(draftId, text);
  // Waiting for the answer means the service has already created the conversation when the client
  // goes away. The next client still holds the create as unfinished and must not end up with a
  // second conversation.
  await create.arrived;
  before.destroy();

  // This client is made without connecting, so that the subscription sees the states that
  // connecting brings.
  const after = customerMake(world, { stored });
  const shown: string[][] = [];
  after.subscribe(() => shown.push(after.texts(draftId)));
  await after.connect();
  await after.untilSent(draftId);

  // Each state is joined into one string. A moment with a doubled or swapped message, such as
  // "one,one,two", would add a second member to the set.
  expect(new Set(shown.filter((texts) => texts.length > 1).map(String))).toEqual(
    new Set(['one,two']),
  );
  // A second create would appear as one more id beside the three seeded conversations.
  expect((await after.listConversations()).ids).toEqual([
    after.resolveConversationId(draftId),
    LONG,
    SHORT,
    CLOSED,
  ]);
});

test('a new conversation goes live on the socket that is open', async () => {
  const world = await testExchangeStart();
  const customer = await customerStart(world);
  const manager = await managerStart(world.url);
  const statuses: string[] = [];
  // Listening starts once the customer is connected, so the empty list at the end proves that the
  // new conversation caused no reconnect.
  customer.on('connection', (status) => statuses.push(status));
  const draftId = customer.createDraft();
  await customer.sendText(draftId, 'Hello');
  await customer.untilSent(draftId);
  const id = customer.resolveConversationId(draftId);
  await manager.until(() => manager.at(id).unread === 1);
  await manager.sendText(id, 'Hello to you');

  await customer.until(() => customer.texts(id).length === 2);
  // The staff member's first message also brings a joining event. It has no entry among the texts,
  // which is why two texts stand beside three messages.
  expect(customer.at(id).messages.map(({ event }) => event?.type)).toEqual([
    'message.text',
    'system.joined',
    'message.text',
  ]);
  expect(customer.at(id).hasMoreOlder).toBe(false);
  expect(statuses).toEqual([]);
});

test('two tabs keep each other’s unsent messages, and what both hold is sent once', async () => {
  const world = await testExchangeStart();
  const stored = new Map<string, string>();
  // Both clients share one store and stay unconnected, so what they write can only wait in the
  // outbox.
  const [left, right] = [customerMake(world, { stored }), customerMake(world, { stored })];
  await left.sendText(SHORT, 'left 1');
  await right.sendText(SHORT, 'right');
  await left.sendText(SHORT, 'left 2');
  // A tab that saved just its own list would wipe out the other's messages. Sorting leaves the
  // order between tabs out of the comparison.
  expect(outboxOf(stored).sort()).toEqual(['left 1', 'left 2', 'right']);

  await left.connect();
  await left.untilSent(SHORT);
  // The left tab has sent its own messages and must leave the right one's entry in the store.
  expect(outboxOf(stored)).toContain('right');
  await right.connect();
  await right.untilSent(SHORT);
  await left.until(() => left.texts(SHORT).includes('right'));
  await right.openConversation(SHORT);

  expect(right.texts(SHORT).slice(2)).toEqual(['left 1', 'left 2', 'right']);
  expect(left.texts(SHORT)).toEqual(right.texts(SHORT));
});

test.each([
  { purge: false, left: ['on its way'] },
  { purge: true, left: [] },
])('destroying a client during a send fails nothing (purge: $purge)', async ({ purge, left }) => {
  const world = await testExchangeStart();
  const stored = new Map<string, string>();
  // The send gets no answer, so it is still under way when the client is destroyed.
  await world.control('fault', { path: SEND, isSilent: true });
  const customer = await customerStart(world, { stored });
  await customer.sendText(SHORT, 'on its way');
  customer.destroy({ purge });
  await world.control('reset');

  expect(outboxOf(stored)).toEqual(left);
  // Breaking off a send must not be recorded as a refusal, or the message would come back as
  // failed after a reload.
  expect([...stored.values()].join()).not.toContain('failed');
  expect(stored.size > 0).toBe(!purge);
});

test('a restored message that an older page brings is not shown twice', async () => {
  const world = await testExchangeStart();
  const stored = new Map<string, string>();
  const send = answerHold(/messages$/);
  const before = await customerStart(world, { stored, onAnswer: send.onAnswer });
  const manager = await managerStart(world.url);
  const mine = await before.sendText(SHORT, 'mine');
  // The service has the message by now, but the client has not seen the answer, so its store still
  // lists the message as unsent.
  await send.arrived;
  // Fifty-five later messages push it off a newest page of 50, so it comes back from the store
  // first and from the service only with the older page. The two must merge by `clientMsgId`.
  for (let count = 0; count < 55; count += 1) await manager.sendText(SHORT, 'more');
  await manager.untilSent(SHORT);
  before.destroy();

  const after = customerMake(world, { stored });
  await after.openConversation(SHORT);
  await after.loadOlder(SHORT);
  const rows = after.at(SHORT).messages.filter(({ clientMsgId }) => clientMsgId === mine);
  expect(rows.map(({ localState }) => localState)).toEqual(['delivered']);
});

test('a refused message stays failed across a reload, holds nothing up, and can be sent again', async () => {
  const world = await testExchangeStart();
  const stored = new Map<string, string>();
  const body = { code: 'FORBIDDEN', details: { reason: 'ACCESS_LIST' } };
  await world.control('fault', { path: SEND, status: 403, body });
  const before = await customerStart(world, { stored });
  const refused = await before.sendText(SHORT, 'refused');
  await before.sendText(SHORT, 'next');
  // The second message becoming the last one shows that the refused one did not block the queue.
  await before.until(() => before.at(SHORT).lastMessage?.text === 'next');
  before.destroy();

  const after = await customerStart(world, { stored });
  expect(after.at(SHORT).messages.at(-1)).toMatchObject({
    localState: 'failed',
    error: { code: 'FORBIDDEN', context: { details: body.details } },
  });
  await after.retry(SHORT, refused);
  await after.untilSent(SHORT);
  await after.openConversation(SHORT);
  // The retried message takes its place at the time of the retry, after "next". Once delivered it
  // can't be retried, hence NOT_FOUND below.
  expect(after.texts(SHORT).slice(2)).toEqual(['next', 'refused']);
  await expect(after.retry(SHORT, refused)).rejects.toMatchObject({ code: 'NOT_FOUND' });
});

test('a file is uploaded, sent and opened by the other side; one that a reload lost fails', async () => {
  const world = await testExchangeStart();
  const stored = new Map<string, string>();
  const uploader: Uploader = {
    async upload(target, { name }) {
      // A draft has no conversation on the service yet, so the id is sent empty and the upload
      // counts as one for a first message.
      const conversationId = target.kind === 'conversation' ? target.conversationId : null;
      const body = new FormData();
      body.append('file', new Blob(['a,b']), name);
      const answer = await fetch(
        `${world.url}${API}/attachments?conversation_id=${conversationId ?? ''}`,
        {
          method: 'POST',
          headers: { authorization: `Bearer ${world.exchange.userPasses.make(world.me.account)}` },
          body,
        },
      );
      return decodeUploadAttachmentResponse(await answer.text(), conversationId);
    },
  };
  // Without a connection the file is not uploaded before the client goes. The store does not bring
  // its content back, so the next client can only mark the message as failed.
  const before = customerMake(world, { stored, uploader });
  await before.sendFile(SHORT, { file: { name: 'lost.csv' } });
  before.destroy();
  const customer = await customerStart(world, { stored, uploader });
  expect(customer.at(SHORT).messages.at(-1)?.error?.code).toBe('FILE_UNAVAILABLE');
  await expect(customer.sendFile(SHORT, { file: { name: 'run.exe' } })).rejects.toMatchObject({
    code: 'UNSUPPORTED_MEDIA_TYPE',
  });

  const draftId = customer.createDraft();
  await customer.sendFile(draftId, { file: { name: 'Trades.CSV', sizeBytes: 3 }, caption: 'Mine' });
  await customer.untilSent(draftId);
  const file = fileOf(customer.at(draftId).messages[0]!)!;
  // The address is made for the staff side, which shows that the customer's file is open to the
  // other party.
  const address = await (await managerStart(world.url)).createAttachmentUrl(file.attachmentId!);
  expect(file).toMatchObject({
    name: 'Trades.CSV',
    mime: 'text/csv',
    sizeBytes: 3,
    caption: 'Mine',
  });
  expect(await (await fetch(address)).text()).toBe('a,b');
  // The signature ends the address, so cutting two characters spoils it and nothing else.
  expect((await fetch(address.slice(0, -2))).status).toBe(403);
});
