/*
 * Checks what the app still knows, and what it admits to, after its page was thrown away in the
 * middle of something: a sign-up, a new PIN, or a payment whose codes were just sent. Each test
 * brings the app to the critical step, reloads, and reads what the next start says. They share one
 * session, so accounts have their own emails, and the payment test resets the session's faults
 * after each run.
 */
import type { Page } from 'playwright-core';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { pinCreate } from './pin';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';
import { signUpFill } from './signUpFill';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** What a phone does with a page in the background when it needs the room, and the user's return. */
async function pageLose(page: Page): Promise<void> {
  // The test's page stays in front, so the hidden state is put on by hand and announced, giving
  // the app its chance to note something before it goes. The reload brings a new document, and the
  // override goes with the old one.
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await page.reload();
}

/** Fills the site's storage to the last character, as its other pages may. */
function storageFill(): void {
  // Each size is written until it no longer fits, then halved: 1048576, 524288 and so on down to
  // 1, and the next halving gives 0, which ends the loop. `count` grows even when a write fails,
  // so no key is used twice and nothing gets overwritten.
  for (let size = 2 ** 20, count = 0; size >= 1; ) {
    try {
      localStorage.setItem(`site/${count++}`, 'x'.repeat(size));
    } catch {
      size = Math.floor(size / 2);
    }
  }
}

test('an order is placed once, and the app starts, although the site’s storage is full', async () => {
  const page = await phoneSignedIn(session, '/help/articles');
  // The function is sent to the page as text, so it may use nothing else from here. It runs on a
  // help page because storage belongs to the whole site, and the trade page then finds it full
  // from its first moment.
  await page.evaluate(storageFill);
  await page.goto('/trade/BTC-USDT?type=spot');
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('Trade/From/amount').fill('0.001');
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('Order placed').waitFor();
  // Nothing was freed in between, so this start meets the full storage too.
  await page.reload();
  await page.getByTestId('Home').waitFor();
});

test('a sign-up that the phone has lost says so, and a new PIN is asked for again', async () => {
  const email = 'lost@korvex.test';
  const page = await phoneOpen(session, '/auth/register');
  await signUpFill(page, email);
  await page.getByTestId('FieldInputEmailCode').waitFor();
  await pageLose(page);
  await page.getByText('Your code wasn’t used').waitFor();

  await page.goto('/auth/register');
  // The same email must be accepted again, since the first sign-up never got past its code.
  await signUpFill(page, email);
  const code = page.getByTestId('FieldInputEmailCode').getByRole('textbox');
  await code.waitFor();
  await code.fill((await session.control('mail', { email }))!.code!);
  await page.getByTestId('Submit').click();
  await page.getByText('Create a PIN').waitFor();
  // The account exists by now but has no PIN yet. The start after it must ask for one, not let the
  // user in without.
  await page.reload();
  await pinCreate(page);
  await page.getByTestId('Home').waitFor();
});

/** What a payment needs until its codes are asked for, and what the next start says of it. */
const PAYMENTS = {
  withdrawal: {
    path: '/withdraw?ticker=USDT&network=TRC20',
    says: 'Check your main balance before you try again.',
    codesAsk: async (page: Page) => {
      await page.getByTestId('Withdraw/address').fill(addressMake('TRC20', 'friend'));
      await page.getByTestId('Withdraw/amount').fill('100');
      await page.getByTestId('Withdrawal').getByTestId('Submit').click();
      await page.getByTestId('WithdrawReviewModal').getByTestId('Confirm').click();
    },
  },
  'quick transfer': {
    path: '/quicksend/chat?nickname=marta',
    says: 'Check the chat with this person before you send again.',
    codesAsk: async (page: Page) => {
      await page.getByTestId('QuickTransferUserCellNickname').click();
      await page.getByTestId('QuickTransferFormAmount').fill('100');
      await page.getByTestId('QuickTransferFormSend').click();
    },
  },
};

test.each(Object.entries(PAYMENTS))(
  'a %s that was on its way at a reload is never called unsent',
  async (name, { codesAsk, path, says }) => {
    const email = `${name.replace(' ', '')}@korvex.test`;
    await session.control('account-add', {
      email,
      balances: { main: { USDT: '1000' } },
      hasTotp: true,
    });
    const page = await phoneSignedIn(session, path, email);
    // Begun before the codes are asked for. Its answer tells that the mail can be looked up;
    // reading it earlier might find none.
    const mailed = page.waitForResponse('**/v2/verification');
    await codesAsk(page);
    await mailed;
    const modal = page.getByTestId('EmailTotpModal');
    const codes = modal.getByRole('textbox');
    await codes.first().fill((await session.control('mail', { email }))!.code!);
    await codes.last().fill((await session.control('totp', { email })).code!);
    // Set only now because it matches every POST below /v2/: any sooner, it would also have hit
    // the request for the codes.
    const fault = { path: '/v2/*', method: 'POST', isAnswerLost: true, isSilent: true, times: 0 };
    await session.control('fault', fault);
    // Waits for the request and not for a response, as its answer is lost. The reload then falls
    // while the payment's outcome is unknown.
    const sent = page.waitForRequest(/confirm$/);
    await modal.getByTestId('Submit').click();
    await sent;
    await page.reload();
    await page.getByText(says).waitFor();
    // That sentence is right for a lost sign-up, but here the code may well have moved money. The
    // check comes after the proper message, when the start has had its say.
    expect(await page.getByText('Your code wasn’t used').count()).toBe(0);
    // The fault would otherwise last into the next payment, which runs in the same session.
    await session.control('reset', {});
  },
);
