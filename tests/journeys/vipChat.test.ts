/*
 * Plays both ends of the chat between a customer and a personal manager. The customer is a phone
 * page; the manager is either a client connected to the same exchange or `managerWrite`, which
 * goes straight to the exchange's `Chat`. The tests break the socket, lose answers and refuse
 * requests, then check that both ends hold the same messages in one order. Two kinds of waiting
 * are at work: locators wait for the screen, `manager.until` for the manager's state.
 */
import { randomUUID } from 'node:crypto';
import type { Page } from 'playwright-core';
import { Chat } from '../../exchange/features/chat/Chat';
import { MANAGER } from '../../exchange/features/chat/ChatAccess';
import { DEMO_CHATS } from '../../exchange/features/chat/chatSeed';
import { managerStart } from '../../exchange/testChat';
import { pinCreate } from './pin';
import { notificationTap, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
// Every journey reads or writes the demo account's chats, so each has an exchange of its own.
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const threadOf = (page: Page) => page.getByTestId('SupportVipChatThread');
/**
 * The exact match keeps `Note 1` from also finding `Note 10`. It returns the whole row, so that
 * callers can look within it for the delivery state.
 */
const messageOf = (page: Page, text: string) =>
  page.getByTestId('SupportVipChatMessage').filter({ has: page.getByText(text, { exact: true }) });

/**
 * Resolves once the message stands in the thread, which may be long before it is delivered.
 * Callers that need delivery wait for the label.
 */
async function write(page: Page, text: string) {
  await page.getByTestId('SupportVipChatComposer').fill(text);
  await page.getByTestId('SupportVipChatComposerSend').click();
  await messageOf(page, text).waitFor();
}

/**
 * Sends inside the exchange, without a socket or a request, so faults set on those paths do not
 * touch it. Each text gets an id of its own.
 */
function managerWrite(id: string, texts: string[]) {
  const chat = session.exchange.exchange.product(Chat);
  for (const text of texts) {
    chat.send(MANAGER, chat.get(MANAGER, id), { clientMsgId: randomUUID(), text });
  }
}

/** Scrolls to the last loaded row again and again, until that message has come. */
async function pageDownTo(page: Page, text: string) {
  // The function runs again and again in the page, so each pass scrolls to the new bottom and may
  // bring another page of messages. The text is matched as a part: it must not occur in an earlier
  // message, as `Note 6` does in `Note 60`.
  await page.waitForFunction((last) => {
    const thread = document.querySelector('[data-testid=SupportVipChatThread]');
    if (thread) thread.scrollTop = thread.scrollHeight;
    return thread?.textContent.includes(last);
  }, text);
}

/**
 * True only if the message is wholly visible. In a view from 100 to 700, a row 40 high is in view
 * at 650, as it ends at 690, but not at 680, where it ends at 720.
 */
async function isInView(page: Page, text: string): Promise<boolean> {
  const view = (await threadOf(page).boundingBox())!;
  const { height, y } = (await messageOf(page, text).boundingBox())!;
  return y >= view.y && y + height <= view.y + view.height;
}

async function listOpen(page: Page) {
  await page.getByTestId('HomeSupport').click();
  await page.getByTestId('SupportVipChat').click();
}

async function conversationOpen(page: Page, title: string) {
  await listOpen(page);
  await page.getByTestId('SupportVipChatListRow').getByText(title).click();
  await threadOf(page).waitFor();
}

/**
 * `screens` go from the top one down. Each must be gone before the next step back, or two steps
 * could fall into one transition.
 */
async function leave(page: Page, ...screens: string[]) {
  for (const screen of screens) {
    await page.goBack();
    await page.getByTestId(screen).waitFor({ state: 'detached' });
  }
}

test('a search hit opens an old message, marked, and the thread pages down to the newest', async () => {
  const page = await phoneSignedIn(session);
  await listOpen(page);
  // The first search fails, so the hit below comes from pressing retry, with the query still in
  // place.
  await session.control('fault', { path: '/chat/api/user/v1/search', status: 503 });
  await page.getByPlaceholder('Search messages').fill('elena');
  await page.getByTestId('SupportVipChatListRetry').click();
  await page.getByTestId('SupportVipChatHit').click();

  await threadOf(page).getByTestId('Match').getByText('Elena').waitFor();
  const hit = 'Hello! I’m Elena, your personal manager. Let’s take it coin by coin.';
  expect(await isInView(page, hit)).toBe(true);
  await page.getByTestId('SupportVipChatToNewest').getByText('2').waitFor();

  await pageDownTo(page, 'Shall we start with BTC tomorrow?');
  // The thread was opened in the middle, so the pages loaded while scrolling must join without a
  // gap or a repeated row to reach this number.
  expect(await page.getByTestId('SupportVipChatMessage').count()).toBe(130);
});

test('the customer reads from the divider on, and sees the manager type, answer and read', async () => {
  const id = DEMO_CHATS.long;
  const manager = await managerStart(session.exchange.url);
  await manager.openConversation(id);
  const page = await phoneSignedIn(session);
  await page.getByTestId('SupportVipChatUnread').waitFor();
  await listOpen(page);
  await page.getByTestId('SupportVipChatListUnread').getByText('2').waitFor();
  await page.getByText('Portfolio review').click();

  await page.getByTestId('SupportVipChatUnreadDivider').waitFor();
  // Reads the last message at each call, so the same check serves again below, after the manager
  // has sent another one.
  const isRead = () => manager.at(id).peerCursor.lastReadSeq >= manager.at(id).lastMessage!.seq;
  await manager.until(isRead);

  manager.setComposing(id, true);
  await page.getByLabel('Your manager is typing').waitFor();
  // The list is fetched again before `peerOnline` is read from the manager's state.
  await manager.listConversations();
  expect(manager.at(id).peerOnline).toBe(true);
  await manager.sendText(id, 'Ten o’clock?');
  await manager.untilSent(id);
  await manager.until(isRead);

  await write(page, 'Ten is fine');
  await messageOf(page, 'Ten is fine').getByLabel('Delivered').waitFor();
  await manager.until(() => manager.texts(id).includes('Ten is fine'));
  manager.markRead(id, manager.at(id).lastMessage!.seq);
  await messageOf(page, 'Ten is fine').getByLabel('Read').waitFor();

  await page.goBack();
  await page.getByText('You: Ten is fine').waitFor();
  await page.goBack();
  await page.getByText('Your conversations, all in one place').waitFor();
});

test('what both sides wrote while the socket was refused arrives once, and in one order', async () => {
  const id = DEMO_CHATS.untitled;
  const manager = await managerStart(session.exchange.url);
  // Both faults are to last until the `reset` below: the socket is refused, and the posted
  // messages get no answer, which leaves them at “Sending…”.
  await session.control('fault', { path: '/chat/socket', status: 503, times: 0 });
  const path = `/chat/api/user/v1/conversations/${id}/messages`;
  await session.control('fault', { path, method: 'POST', isSilent: true, times: 0 });
  const page = await phoneSignedIn(session);
  await conversationOpen(page, 'Untitled chat');
  const mine = ['One', 'Two', 'Three'];
  for (const text of mine) await write(page, text);
  await messageOf(page, 'Three').getByText('Sending…').waitFor();

  // Leaves the app with three messages unsent. Only what the phone has stored can bring them back
  // at the next start.
  await page.goto('about:blank');
  const theirs = Array.from({ length: 60 }, (_, index) => `Note ${index + 1}`);
  managerWrite(id, theirs);
  await session.control('reset');
  // Set after the reset, which would have removed it. A message now arrives but its answer is
  // lost, so the app has to send it again, and the comparison at the end would show a double.
  await session.control('fault', { path, method: 'POST', isAnswerLost: true });
  const lost = page.waitForEvent('requestfailed', (request) => request.url().endsWith(path));
  await page.goto('/');
  await lost;
  await conversationOpen(page, 'Untitled chat');

  // The thread opens where the customer had stopped reading, more than a page above its end.
  await page.getByTestId('SupportVipChatUnreadDivider').waitFor();
  expect(await isInView(page, 'Note 1')).toBe(true);
  await pageDownTo(page, 'Note 60');
  await messageOf(page, 'Three').getByLabel('Delivered').waitFor();
  await manager.openConversation(id);
  await manager.until(() => manager.texts(id).includes('Three'));
  // The chat holds 2 + 60 + 3 = 65 messages. Older ones are loaded so that the manager's whole
  // list can be compared with the phone's.
  await manager.loadOlder(id);

  const shown = await page.getByTestId('SupportVipChatMessageText').allTextContents();
  // The first two messages were there before. The customer's three were typed first but reached
  // the exchange after the manager's sixty, and both ends must show that order.
  expect(shown.slice(2)).toEqual([...theirs, ...mine]);
  expect(manager.texts(id)).toEqual(shown);
});

test('where no socket gets through, messages come and go all the same', async () => {
  const id = DEMO_CHATS.untitled;
  const page = await phoneSignedIn(session, 'about:blank');
  // Catches only sockets with `chat` in their address and leaves them silent. It is set on the
  // empty page, before the app can open one.
  await page.routeWebSocket(/chat/, () => {});
  await page.goto('/');
  await conversationOpen(page, 'Untitled chat');
  managerWrite(id, ['Shall we call?']);
  await write(page, 'Yes, now');
  await messageOf(page, 'Shall we call?').waitFor();
  await messageOf(page, 'Yes, now').getByLabel('Delivered').waitFor();
});

test('a new chat becomes a conversation with its first message, and keeps what is typed', async () => {
  const manager = await managerStart(session.exchange.url);
  const page = await phoneSignedIn(session);
  await listOpen(page);
  await page.getByTestId('SupportVipChatNew').click();
  const path = '/chat/api/user/v1/conversations';
  // Refuses the creation of the conversation itself, since a new chat does not exist on the
  // exchange until its first message.
  await session.control('fault', { path, method: 'POST', status: 400 });
  await write(page, 'Can I lend my BTC?');
  await messageOf(page, 'Can I lend my BTC?').getByText('Not sent').waitFor();
  await page.getByTestId('SupportVipChatComposer').fill('And for how');
  // Pressing the failed message sends it again. The text typed meanwhile belongs to the next
  // message and must survive this.
  await messageOf(page, 'Can I lend my BTC?').click();

  await messageOf(page, 'Can I lend my BTC?').getByLabel('Delivered').waitFor();
  expect(await page.getByTestId('SupportVipChatComposer').inputValue()).toBe('And for how');
  // Gives the conversation's id, or undefined while the manager has not received it, which keeps
  // `until` waiting.
  const found = () =>
    manager.getState().order.find((id) => manager.at(id).lastMessage?.text.includes('lend'));
  await manager.until(found);
  await manager.sendText(found()!, 'You can.');
  await messageOf(page, 'You can.').waitFor();

  await page.goBack();
  await page.getByTestId('SupportVipChatListRow').getByText('Draft: And for how').waitFor();
  // Would be higher if the refused attempt and the repeated one had each left a conversation.
  expect(await page.getByTestId('SupportVipChatListRow').count()).toBe(4);
});

test('after a sign-out nothing of the chat is left for the next account', async () => {
  const email = 'next@korvex.test';
  await session.control('account-add', { email });
  // Without a socket the chat has to use plain requests, whose headers the listener below can
  // record.
  await session.control('fault', { path: '/chat/socket', status: 503, times: 0 });
  const page = await phoneSignedIn(session);
  const tokens: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('/chat/')) tokens.push(request.headers().authorization ?? '');
  });
  const keysGet = () =>
    page.evaluate(() => Object.keys(localStorage).filter((key) => key.includes('vipChat.')));
  await conversationOpen(page, 'Portfolio review');
  await write(page, 'For my eyes only');
  // Shows that the chat does store something under these keys, without which the empty list after
  // the sign-out would prove nothing.
  expect(await keysGet()).not.toEqual([]);

  await leave(page, 'SupportVipChatConversation', 'SupportVipChatList', 'SupportScreen');
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountLogOut').click();
  await page.getByTestId('AccountLogoutModalConfirm').click();
  await page.getByTestId('Register').waitFor();
  expect(await keysGet()).toEqual([]);

  // Empties the array in place and returns what it held. The listener keeps filling the same
  // array, so from here on it holds only requests made after the sign-out.
  const former = tokens.splice(0);
  const sockets: string[] = [];
  page.on('websocket', (socket) => sockets.push(socket.url()));
  await page.getByRole('button', { name: 'Log in' }).first().click();
  await page.getByTestId('LoginEmail').fill(email);
  await page.getByTestId('LoginPassword').fill('Demo-2468');
  await page.getByTestId('LoginSubmit').click();
  await pinCreate(page);
  await page.getByTestId('PinCode').waitFor({ state: 'detached' });
  // The notification points to a conversation of the former account, which the next one must not
  // be able to open.
  await notificationTap(page, { route: `korvex://support/vip-chat/${DEMO_CHATS.long}` });

  await page.getByText('Page not found').last().waitFor();
  // Makes sure that the new account did ask the chat for something; with no requests the next
  // check would pass by itself.
  expect(tokens).not.toEqual([]);
  expect(tokens.filter((token) => former.includes(token))).toEqual([]);
  expect(sockets.filter((url) => url.includes('/chat/'))).toEqual([]);
});
