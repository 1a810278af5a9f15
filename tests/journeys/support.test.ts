/*
 * Plays the help that customers get: the chat, which sits in a frame within a frame, and the form
 * for a ticket. The tests write as a customer and then look at what reached the desk, through
 * session.control or in the desk's own page. Conversations pile up in the session they share: the
 * first test reads the first one and the second test the last, so a chat opened before the first
 * test would upset it. The ticket goes over a line that can be broken on purpose.
 */
import type { Page } from 'playwright-core';
import { AmlChecks } from '../../exchange/features/aml';
import { GiftCards } from '../../exchange/features/giftCards/GiftCards';
import { BundlePlans } from '../../exchange/features/invest/BundlePlans';
import { brokenLineOpen } from './brokenLine';
import { pinCreate, pinType } from './pin';
import {
  framePress,
  notificationTap,
  phoneOpen,
  phoneSignedIn,
  type Session,
  sessionStart,
} from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** The service's widget draws itself in a frame of its own. */
const chatOf = (page: Page) =>
  page.getByTestId('SupportChat').contentFrame().locator('iframe').contentFrame();

test('help on a transfer reaches the desk, whose answer waits for the PIN and never shows to a guest', async () => {
  const { email, password } = session.exchange.demo;
  const page = await phoneOpen(session, '/auth/login');
  await page.getByTestId('LoginEmail').fill(email);
  await page.getByTestId('LoginPassword').fill(password);
  await page.getByTestId('LoginSubmit').click();
  await pinCreate(page);
  // The PIN has to be set before the next address is loaded, or the load would cut its creation
  // short.
  await page.getByTestId('PinCode').waitFor({ state: 'hidden' });
  // A full load starts the app anew and locked, hence the PIN right after it.
  await page.goto('/quicksend/chat?nickname=mart');
  await pinType(page, '2580');

  await page.getByTestId('QuickTransferChatCell-Marta').click();
  await page.getByTestId('QuickTransferBubble/send').last().click();
  await page.getByTestId('TransactionHelp').click();
  await page.getByTestId('ContactSupport').click();
  const chat = chatOf(page);
  await chat.getByText('How can we help?').waitFor();
  await chat.getByLabel('Message').fill('Did this arrive?');
  await framePress(chat.getByRole('button', { name: 'Send' }));
  await chat.getByText('Thanks for writing').waitFor();
  const [asked] = (await session.control('support-conversations', {})).conversations;
  expect(asked).toMatchObject({
    channelKey: expect.any(String),
    owner: `user/${session.exchange.exchange.demo.main.id}`,
    tags: ['direct_tx_widget', 'quick_transfer', 'tx_details'],
    fields: { amount: '23.5', currency: 'USDT', merchant: '', status: 'completed', type: 'send' },
  });
  // toMatchObject lets further fields pass. Five are compared above and eight must be there, so a
  // field that is added or dropped fails here.
  expect(Object.keys(asked!.fields)).toHaveLength(8);
  await page.goBack();
  await page.getByTestId('SupportChat').waitFor({ state: 'hidden' });
  await page.getByTestId('QuickTransferRepeat').waitFor();

  await page.goto('/');
  await page.getByTestId('PinUnlock').waitFor();
  // Listened for before the notification is tapped, because the app signs in to the chat while it
  // is still locked.
  const signedIn = page.waitForResponse('**/provider/support/log-in');
  await session.control('support-answer', { text: 'It arrived at once.' });
  await notificationTap(page, { supportConversationId: asked!.id });
  await signedIn;
  // With the sign-in answered, only the lock still keeps the answer from view. Three digits of
  // 2580 must not open it; the 0 below completes the PIN.
  await pinType(page, '258');
  // isVisible tells the state of this moment and doesn't wait, so it proves something only because
  // signedIn was awaited before.
  expect(await page.getByTestId('SupportChat').isVisible()).toBe(false);
  await page.getByTestId('PinKeyboardDigit-0').click();
  await chat.getByText('It arrived at once.').waitFor();
  await chat.getByLabel('Close').click();

  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountLogOut').click();
  await page.getByTestId('AccountLogoutModalConfirm').click();
  await page.getByRole('button', { name: 'Log in' }).first().waitFor();
  await page.getByTestId('HomeSupport').click();
  // What blocks advertisements often takes such a service for one.
  await page.route('**/snippet.js?*', (route) => route.abort());
  await page.getByTestId('SupportInstantChat').click();
  await page.getByText('It comes from zdassets.com').waitFor();
  // The same button has to work now without a reload, so a script that failed once must be fetched
  // again.
  await page.unrouteAll();
  await page.getByTestId('SupportInstantChat').click();
  await chat.getByText('How can we help?').waitFor();
  // Both the customer's question and the desk's answer contain "arrive", so this one pattern
  // catches either of them in the guest's chat.
  expect(await chat.getByRole('log').innerText()).not.toMatch(/arrive/);
  await chat.getByLabel('Close').click();
  // Closing the chat gives the focus back to the button that opened it.
  await page.locator('[data-testid=SupportInstantChat]:focus').waitFor();
  expect(await page.getByTestId('SupportManager').count()).toBe(0);
  await page.close();
});

test('help with a check of an address, a bundle and a gift card names each, and no card’s code', async () => {
  const { demo, product } = session.exchange.exchange;
  // The demo customer must have one active plan, one gift card and one check; the ids are taken
  // from the exchange's own records.
  const [plan] = product(BundlePlans).list(demo.main, 'active');
  const card = product(GiftCards).records.of(demo.main)[0]!;
  const check = product(AmlChecks).records.of(demo.main)[0]!;
  const page = await phoneSignedIn(session);
  // Each row holds the expected tag, the record's id, the address to open and then the test ids to
  // press in turn, two for the check and one for the others.
  for (const [type, id, path, ...presses] of [
    ['aml_check', check.id, '/aml-service', 'AmlCheckCreate/history', `AmlCheck-${check.id}`],
    ['bundles_plan', plan!.id, '/bundles/my-plans', 'BundlesPlan/big-three'],
    ['gift_card', card.id, '/gift-cards/my', `GiftCardOwned/${card.estimate.brand.slug}`],
  ] as const) {
    await page.goto(path);
    for (const press of presses) await page.getByTestId(press).click();
    await page.getByTestId('TransactionHelp').click();
    await page.getByTestId('ContactSupport').click();
    await chatOf(page).getByText('How can we help?').waitFor();
    // Each round adds a conversation, and the newest is the last.
    const asked = (await session.control('support-conversations', {})).conversations.at(-1)!;
    expect(asked.tags).toEqual(['direct_tx_widget', type]);
    // Empty fields are dropped and the id must be all that is left, so a gift card's code in
    // whichever field would fail here.
    expect(Object.values(asked.fields).filter(Boolean)).toEqual([id]);
  }
  await page.close();
});

test('a ticket whose answer is lost is listed once; its sign-in address works once', async () => {
  const line = await brokenLineOpen(session);
  const page = await phoneSignedIn(line.session, '/', 'family@korvex.test');
  await page.getByTestId('HomeSupport').click();
  // Caught on its way so that its address can be asked for a second time at the end.
  const signIn = page.waitForRequest('**/help/access?*');
  await page.getByTestId('SupportNewTicket').click();
  const desk = page.getByTestId('SupportTicketCreate').locator('iframe').contentFrame();
  // The markup has to come back as plain text: the heading awaited below is named with its tags,
  // which it wouldn't be if they were rendered.
  await desk.getByLabel('Subject').fill('<b>Fees</b>');
  await desk.getByLabel('What happened?').fill('Which apply to me?');
  // Without a limit on the count, repeated attempts are lost as well, until mend is called.
  line.lose(/^POST .help.requests/, { times: Number.POSITIVE_INFINITY });
  await framePress(desk.getByRole('button', { name: 'Send' }));
  await desk.getByText('No connection').waitFor();
  line.mend();
  // Sends the same form again after the first attempt ended without an answer. A single article
  // below shows that the desk didn't list the ticket twice.
  await framePress(desk.getByRole('button', { name: 'Send' }));
  await desk.getByRole('heading', { name: '<b>Fees</b>' }).waitFor();
  expect(await desk.getByRole('article').count()).toBe(1);
  // The frame has used this address already, so a second request with it is refused.
  expect((await page.request.get((await signIn).url())).status()).toBe(401);
  line.close();
});
