/*
 * Sends money between accounts as their users would, and compares the result screens with the
 * ledger of the exchange. `sendConfirm` carries a filled form past the e-mailed code, and lets a
 * test set up faults for that very transfer in between. `usdtOf` reads balances at once without
 * waiting, so it comes after a screen that shows the end of a transfer. The accounts keep their
 * balances from one test to the next.
 */
import type { Page } from 'playwright-core';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ isMoving: true });
});
afterAll(() => session.close());

const TRANSACTIONS = '/v2/quick-send/transactions';

/** Available and frozen. */
function usdtOf(email: string): string[] {
  const { accounts, ledger } = session.exchange.exchange;
  const { available, frozen } = ledger.holding(accounts.byEmail(email)!, 'main', 'USDT');
  return [available.toFixed(), frozen.toFixed()];
}

async function personAdd(name: string, path: string): Promise<Page> {
  const email = `${name}@korvex.test`;
  await session.control('account-add', { email, balances: { main: { USDT: '100' } } });
  return phoneSignedIn(session, path, email);
}

/** Submits the form, and then the code that this sends by e-mail. */
async function sendConfirm(
  page: Page,
  email: string,
  beforeCode?: (id: string) => Promise<unknown>,
) {
  // Listening starts before the click, so that a quick answer isn't missed. The request's `typeId`
  // is the transfer's id, which nothing else here tells.
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('QuickTransferFormSend').click();
  const { typeId } = (await mailed).request().postDataJSON();
  // The transfer exists by now but isn't confirmed, so a fault for its own path is in place before
  // the code sets it going.
  await beforeCode?.(typeId);
  const modal = page.getByTestId('EmailOnlyModal');
  await modal.locator('input').fill(String((await session.control('mail', { email }))?.code));
  await modal.getByTestId('Submit').click();
  return typeId as string;
}

/** Shakes until the app has heard it: its listener comes after the first screen. */
function shake(page: Page) {
  // Each round, 100 ms apart, sends a jolt of 30 and then rest, and looks for the shake screen.
  // The element found ends the wait, and the shaking with it.
  return page.waitForFunction(
    () => {
      for (const x of [30, 0])
        dispatchEvent(new DeviceMotionEvent('devicemotion', { acceleration: { x, y: 0, z: 0 } }));
      return document.querySelector('[data-testid=QuickTransferShake]');
    },
    undefined,
    { polling: 100 },
  );
}

test('who pays Marta and leaves has paid; what didn’t get through can be taken back', async () => {
  const { email } = session.exchange.demo;
  const page = await phoneSignedIn(session, '/quicksend/chat?nickname=marta');
  await page.getByTestId('QuickTransferUserCellNickname').click();
  await page.getByTestId('QuickTransferFormAmount').fill('25');
  await page.getByTestId('QuickTransferFormMessage').fill('Concert');
  await page.getByText('Marta gets 25 USDT').waitFor();
  await sendConfirm(page, email);
  await page.getByTestId('QuickTransferResult/completed').waitFor();
  // Alex began with 4,820.55 and Marta with 12,000, and 25 changed hands. Nothing may stay frozen
  // on either side.
  expect([usdtOf(email), usdtOf('family@korvex.test')]).toEqual([
    ['4795.55', '0'],
    ['12025', '0'],
  ]);

  await page.getByTestId('QuickTransferDone').click();
  await page.getByTestId('QuickTransferChatCell-Marta').click();
  await page.getByTestId('QuickTransferBubble/send').filter({ hasText: 'Concert' }).click();
  const repeat = async (beforeCode?: (id: string) => Promise<unknown>) => {
    await page.getByTestId('QuickTransferRepeat').click();
    await sendConfirm(page, email, beforeCode);
    await page.getByTestId('QuickTransferResult/counting').waitFor();
    // Until it has left, Back is meant for the sheet.
    await page.getByTestId('EmailOnlyModal').waitFor({ state: 'detached' });
    // Leaves while the transfer is still counting down. It has to go through without the result
    // screen, and the way back leads to the transfer, whose button can be used again.
    await page.goBack();
  };
  await repeat();
  await page.getByRole('button', { name: 'Marta has received your transfer' }).waitFor();
  expect([usdtOf(email), usdtOf('family@korvex.test')]).toEqual([
    ['4770.55', '0'],
    ['12050', '0'],
  ]);

  // The step that would complete the transfer fails, so the sender has left without an outcome.
  // The path needs the transfer's id, which is known only once the form was sent.
  await repeat((id) =>
    session.control('fault', { path: `${TRANSACTIONS}/${id}/complete`, status: 502 }),
  );
  await page.getByText('We don’t know if this went through').waitFor();
  // After a reload the app has to find the open transfer again by itself, not from what the page
  // remembered.
  await page.reload();
  await page.getByTestId('QuickTransferLeftOpen').click();
  await page.getByTestId('QuickTransferCancel').click();
  await page.getByTestId('QuickTransferStatus').getByText('Cancelled').waitFor();
  // The same as before the third transfer: the cancelled 25 are available again and no longer
  // frozen.
  expect(usdtOf(email)).toEqual(['4770.55', '0']);

  const marta = await phoneSignedIn(session, '/quicksend/chat?nickname=al', 'family@korvex.test');
  await marta.getByTestId('QuickTransferChatCell-Alex').click();
  await marta.getByTestId('QuickTransferBubble/receive').filter({ hasText: 'Concert' }).click();
  await marta.getByTestId('QuickTransferAmount').getByText('25 USDT').waitFor();
  // `count` answers at once, so the wait for the amount above makes sure that the details are
  // drawn. Only the sender is offered a repeat.
  expect(await marta.getByTestId('QuickTransferRepeat').count()).toBe(0);
  await Promise.all([page.close(), marta.close()]);
});

test('a confirmation whose answer is lost ends on the result screen, and a failed cancel is told', async () => {
  const email = 'lena@korvex.test';
  const page = await personAdd('lena', '/quicksend/chat?nickname=noah88');
  await page.getByTestId('QuickTransferUserCellNickname').click();
  await page.getByTestId('QuickTransferFormAmount').fill('40');
  // Both faults belong to this transfer alone. The confirmation takes effect though its answer is
  // lost; the cancellation is refused with 502, so the transfer goes on.
  await sendConfirm(page, email, async (id) => {
    const path = `${TRANSACTIONS}/${id}`;
    await session.control('fault', { path: `${path}/confirm`, method: 'POST', isAnswerLost: true });
    await session.control('fault', { path: `${path}/cancel`, method: 'POST', status: 502 });
  });
  await page.getByTestId('QuickTransferCancel').click();
  await page.getByTestId('QuickTransferResult/cancelFailed').waitFor();
  // Moves the exchange's clock past the time in which a transfer can be taken back, instead of
  // waiting for it.
  await session.control('clock', { advance: 30_000 });
  await page.getByTestId('QuickTransferResult/completed').waitFor();
  // 100 − 40 = 60: the transfer was made once, despite the lost answer and the failed cancel.
  expect([usdtOf(email), usdtOf('noah88@korvex.test')]).toEqual([
    ['60', '0'],
    ['40', '0'],
  ]);
  await page.close();
});

test('a link’s currency reaches the form; a sub-account is told to use the main one', async () => {
  const page = await phoneSignedIn(session, '/quicksend/chat?nickname=marta&ticker=DOGE');
  await page.getByTestId('QuickTransferUserCellNickname').click();
  await page.getByTestId('QuickTransferFormMax').click();
  // Another 60 are credited, but can't be spent yet.
  await page.getByText('Marta gets 3,440 DOGE').waitFor();
  await page.close();

  // This address belongs to a sub-account, which gets a notice in place of the form.
  const sub = await phoneSignedIn(session, '/quicksend', 'family+1@korvex.test');
  await sub.getByTestId('QuickTransferDisabled').getByText('main account').waitFor();
  await sub.close();
});

test('two phones at one place shake, see each other, and one pays the other', async () => {
  const ida = await personAdd('ida', '/');
  const ben = await personAdd('ben', '/');
  // No permission has been given yet, so the first shake must end in a refusal that can be
  // retried.
  await shake(ida);
  await ida.getByTestId('QuickTransferShake/refused').waitFor();
  for (const page of [ida, ben]) {
    await page.context().grantPermissions(['geolocation']);
    // Both stand on exactly the same spot. Ben's place is set before he shakes, so he isn't
    // refused first.
    await page.context().setGeolocation({ latitude: 54.6872, longitude: 25.2797 });
  }
  await ida.getByTestId('Retry').click();
  // Ben hasn't shaken yet. Ida keeps this screen open, and he has to appear on it later without
  // another shake of hers.
  await ida.getByTestId('QuickTransferShake/nobody').waitFor();
  await shake(ben);
  await ben.getByRole('radio', { name: 'ida' }).waitFor();

  await ida.getByRole('radio', { name: 'ben' }).click();
  await ida.getByTestId('QuickTransferShakeSend').click();
  await ida.getByTestId('QuickTransferFormAmount').fill('7.5');
  await sendConfirm(ida, 'ida@korvex.test');
  // Ends the countdown at once, so the clock needn't be moved here.
  await ida.getByTestId('QuickTransferSendNow').click();
  await ida.getByTestId('QuickTransferResult/completed').waitFor();
  expect([usdtOf('ida@korvex.test'), usdtOf('ben@korvex.test')]).toEqual([
    ['92.5', '0'],
    ['107.5', '0'],
  ]);
});
