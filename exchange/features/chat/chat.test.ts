/** @jest-environment node */
import { WebSocket } from 'ws';
import { snippetRuns } from '#/features/support/chat/base/text';
import { conversationChannel } from '#/features/support/chat/realtime/protocol';
import { fileOf } from '#/features/support/chat/view/message';
import { SECOND } from '../../engine/clock';
import { customerMake, customerStart, managerStart } from '../../testChat';
import { testExchangeStart } from '../../testExchange';
import { DEMO_CHATS } from './chatSeed';

/**
 * Fixed ids from the seed, which each test's fresh exchange contains again.
 */
const { long: LONG, untitled: SHORT, closed: CLOSED } = DEMO_CHATS;
const API = '/chat/api/user/v1';

test('a stranger reaches nothing of somebody else’s chat', async () => {
  const world = await testExchangeStart();
  const owner = await customerStart(world);
  // A real attachment of the owner's, so that the 404s below can't come from an id that nobody
  // has.
  const { attachmentId } = owner.at(LONG).messages.map(fileOf).find(Boolean)!;
  const stranger = await world.signIn('ann@korvex.test', {});
  const { data: pass } = await stranger.get('/auth/cookie/jwt');
  const ask = (method: string, path: string, body?: object) =>
    stranger.ask(method, path, body, { authorization: `Bearer ${pass.token}` });
  // The expiry is in seconds, Date.now() in milliseconds.
  expect(pass.expires_at).toBeGreaterThan(Date.now() / 1000);

  const message = { clientMsgId: 'a', text: 'Hello' };
  // Another's conversation gives 404, not 403. Starting one's own gives 403, since Ann is no
  // pilot. The staff endpoint gives 401, because a customer's pass is no staff token.
  for (const [method, path, status, body] of [
    ['GET', `${API}/conversations/${LONG}`, 404],
    ['GET', `${API}/conversations/${LONG}/events`, 404],
    ['GET', `${API}/search?q=fee&conversation_id=${LONG}`, 404],
    ['GET', `${API}/attachments/${attachmentId}`, 404],
    ['POST', `${API}/attachments/${attachmentId}/url`, 404],
    ['POST', `${API}/conversations/${LONG}/messages`, 404, message],
    ['POST', `${API}/conversations/${LONG}/typing`, 404],
    ['POST', `${API}/conversations`, 403, message],
    ['GET', '/chat/api/admin/v1/conversations', 401],
    ['GET', `/chat/files/${attachmentId}?signature=${pass.token}`, 403],
  ] as const) {
    // The path is compared along with the status so that a failure names the request.
    expect([path, (await ask(method, path, body)).status]).toEqual([path, status]);
  }
  expect((await world.me.get(`${API}/conversations`)).code).toBe('UNAUTHENTICATED');
  expect((await ask('GET', `${API}/search?q=fee`)).hits).toBeUndefined();
  // Batches answer item by item: a foreign id puts an error in its own item and doesn't fail the
  // request.
  for (const path of ['/conversations:sync', '/receipts:batch']) {
    const { items } = await ask('POST', API + path, { items: [{ conversationId: LONG }] });
    expect(items).toEqual([{ conversationId: LONG, error: expect.anything() }]);
  }

  const { channels, token, url } = await ask(
    'GET',
    `${API}/realtime/token?conversation_id=${LONG}`,
  );
  expect(channels).toHaveLength(1);
  // Both sides of the owner's conversation, the staff's inbox, and the stranger's own channel with
  // the owner's id put in its place.
  const foreign = [
    conversationChannel(LONG, 'user'),
    conversationChannel(LONG, 'staff'),
    'chat:inbox:staff',
    channels[0].replace(stranger.account.externalId, world.me.account.externalId),
  ];
  const commands = [
    { connect: { token } },
    ...foreign.map((channel) => ({ subscribe: { channel } })),
  ];
  const socket = new WebSocket(url);
  // Joined into one frame, the commands are answered in one turn of the event loop, so the first
  // message from the server holds all five replies.
  const lines = commands.map((command, at) => JSON.stringify({ id: at + 1, ...command }));
  socket.on('open', () => socket.send(lines.join('\n')));
  const frame = await new Promise((resolve) => socket.on('message', resolve));
  const replies = String(frame).split('\n');
  // The connect has no error, which shows that the four refusals concern the channels and not a
  // missing sign-in.
  expect(replies.map((line) => JSON.parse(line).error?.code)).toEqual([
    undefined,
    103,
    103,
    103,
    103,
  ]);
});

test('access follows the staff’s settings; a user without it holds no socket', async () => {
  const world = await testExchangeStart();
  const manager = await managerStart(world.url);
  const { account } = await world.signIn('ann@korvex.test', {});
  const ann = customerMake(world, { account });
  const statuses: string[] = [];
  ann.on('connection', (status) => statuses.push(status));
  await ann.connect();
  // The access mode starts as "list", and the seed makes only the demo customer a pilot.
  expect(ann.getState().access.availability).toBe('hidden');
  expect(statuses).toEqual(['connecting', 'closed']);
  await manager.addPilotClient(account.externalId);
  await ann.connect();
  await ann.untilReady();

  const demo = await customerStart(world);
  // In the mode "level" the pilots no longer count: the membership's tier is compared with the
  // threshold, and no membership counts as 0. Both customers lose access, but the demo account
  // keeps a limited chat while Ann's socket closes.
  await manager.updateSettings({ accessMode: 'level', accessLevelThreshold: 50 });
  await demo.until(({ access }) => access.availability === 'limited');
  await ann.until(({ connection }) => connection.status === 'closed');
  // A closed conversation reports that it is closed even when the customer's level is too low as
  // well.
  expect([LONG, CLOSED].map((id) => demo.at(id).send?.reason)).toEqual(['ACCESS_LEVEL', 'CLOSED']);
  // The call itself doesn't reject; the refusal shows up on the message in the list.
  await demo.sendText(LONG, 'Still there?');
  await demo.until(() => demo.at(LONG).messages.at(-1)?.error?.code === 'FORBIDDEN');
});

test('notes and assignments take sequence numbers, but never reach the customer', async () => {
  const world = await testExchangeStart();
  const customer = await customerStart(world);
  const manager = await managerStart(world.url);
  const { headSeq } = customer.at(SHORT);
  const path = `/chat/api/admin/v1/conversations/${SHORT}/notes`;
  // The first note's answer gets lost, so the manager sees a network error and tries again. The
  // list below must still hold a single note.
  await world.control('fault', { path, isAnswerLost: true });
  await expect(manager.createNote(SHORT, 'A secret')).rejects.toMatchObject({ code: 'NETWORK' });
  await manager.createNote(SHORT, 'A secret');
  await manager.setAssignment(SHORT, 'manager-tom');
  await customer.openConversation(SHORT);
  // The customer's head is the last event visible to them, so the note and the assignment leave it
  // where it was.
  expect(customer.at(SHORT).headSeq).toBe(headSeq);
  expect((await manager.listNotes(SHORT)).notes).toMatchObject([{ text: 'A secret' }]);
  expect((await manager.listAssignments({ managerId: 'manager-tom' })).assignments).toHaveLength(1);
  expect((await customer.search('secret')).total).toBe(0);
  // The search ignores case, while the snippet keeps the note's own spelling.
  expect(snippetRuns((await manager.search('SECRET')).hits[0]!.snippet)).toEqual([
    { text: 'A ', match: false },
    { text: 'secret', match: true },
  ]);

  await manager.setTitle(SHORT, '  Week \n ends ');
  await customer.until(() => customer.at(SHORT).title === 'Week ends');
  // The note, the assignment and the title take one number each. A note written twice would make
  // it 4.
  expect(customer.at(SHORT).headSeq).toBe(headSeq + 3n);
  expect(customer.at(SHORT).messages.map(({ event }) => event?.type)).not.toContain(
    'note.internal',
  );
});

test('the staff find a client, keep notes on them and see them present', async () => {
  const world = await testExchangeStart();
  const manager = await managerStart(world.url);
  const id = world.me.account.externalId;
  expect(await manager.lookupClients('DEMO@')).toEqual((await manager.listClients()).clients);
  await manager.createClientNote(id, 'Prefers mornings');
  expect((await manager.listClientNotes(id)).notes).toMatchObject([{ text: 'Prefers mornings' }]);

  const customer = customerMake(world);
  customer.setSupportChatOpen();
  await customer.connect();
  await customer.untilReady();
  const first = await manager.listConversations({ counterpartActorId: id, limit: 2 });
  // The cursor alone is enough to get the rest: three conversations with a limit of 2 leave one,
  // the least recently active.
  const second = await manager.listConversations({ cursor: first.nextCursor });
  expect([first.ids, second.ids]).toEqual([[LONG, SHORT], [CLOSED]]);
  expect(manager.at(LONG).peerOnline).toBe(true);
  // Only one preference is sent, and the other must keep its value.
  await customer.updatePreferences({ pushEnabled: false });
  expect(await customer.getPreferences()).toEqual({ pushEnabled: false, emailEnabled: true });
});

test('the scripted manager reads, types and gives several messages one answer', async () => {
  const world = await testExchangeStart();
  // The controls switch the scripted manager off in test exchanges, so this test has to switch it
  // on.
  await world.control('chat-manager', { isOn: true });
  const customer = await customerStart(world);
  // The second message cancels the timers started by the first.
  for (const text of ['One more thing.', 'Thank you']) await customer.sendText(SHORT, text);
  await customer.untilSent(SHORT);
  // Three seconds pass the reading at 1.5 and the typing at 2.5, but not the answer at 5.5.
  await world.control('clock', { advance: 3 * SECOND });
  await customer.until(() => customer.at(SHORT).peerTyping);
  expect(customer.at(SHORT).peerCursor.lastReadSeq).toBe(customer.at(SHORT).headSeq);
  await world.control('clock', { advance: 10 * SECOND });
  await customer.openConversation(SHORT);
  // Two answers would make it 2; the seeded messages here were marked as read.
  expect(customer.at(SHORT).unread).toBe(1);
});
