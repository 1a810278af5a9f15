/*
 * Walks through whole forms with the keyboard, mostly without a pointer, and checks where the
 * focus goes as well as what the exchange has booked. Keys go to whatever has the focus, so the
 * helpers first wait for a control, a heading or a sheet and only then type. `reach` moves on by
 * Tab, `press` adds a key to it, and `type` sends texts and keys without looking in between. The
 * last test mixes in clicks, to see that typing can go on after them.
 */
import type { Page } from 'playwright-core';
import { MINUTE } from '../../exchange/engine/clock';
import { addressMake } from '../../exchange/engine/money/networkTable';
import {
  computerSignedIn,
  PATIENCE,
  phoneOpen,
  phoneSignedIn,
  type Session,
  sessionStart,
  touchesWait,
} from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const ANN = 'ann@korvex.test';

function usdtGet(): string {
  const { accounts, ledger } = session.exchange.exchange;
  return ledger.holding(accounts.byEmail(ANN)!, 'main', 'USDT').available.toFixed();
}

/**
 * The account has to exist before the sign-in. It starts with 1000 USDT, from which the balances
 * expected below are worked out.
 */
async function annOpen(path: string) {
  await session.control('account-add', { email: ANN, balances: { main: { USDT: '1000' } } });
  return phoneSignedIn(session, path, ANN);
}

const focused = (page: Page) => page.locator(':focus').getAttribute('data-testid');

/** Goes on with the Tab key until a control has the focus. A main button just reached keeps that for a moment. */
async function reach(page: Page, testID: string) {
  // `:enabled` matches only native controls such as buttons and inputs, so elements that merely
  // have the role of a radio button are let in separately.
  await page.getByTestId(testID).and(page.locator(':enabled, [role=radio]')).waitFor();
  // Looks before it presses Tab, so a control that already has the focus keeps it. Tab could go
  // round the page without end, hence the time limit.
  for (const end = Date.now() + PATIENCE; Date.now() < end; ) {
    if ((await page.locator(`[data-testid="${testID}"]:focus`).count()) > 0) return;
    await page.keyboard.press('Tab');
  }
  throw new Error(`The Tab key doesn't reach ${testID}`);
}

/**
 * The key is sent to the page and not to the control, so it must come after the focus has arrived.
 */
async function press(page: Page, testID: string, key = 'Enter') {
  await reach(page, testID);
  await touchesWait(page);
  await page.keyboard.press(key);
}

/** Types texts, and presses the keys between them, as fast as somebody who knows the form. */
async function type(page: Page, ...texts: (string | { key: string })[]) {
  for (const text of texts) {
    if (typeof text === 'string') await page.keyboard.type(text);
    else await page.keyboard.press(text.key);
  }
}

const TAB = { key: 'Tab' };
const ENTER = { key: 'Enter' };

/**
 * The digits go to no particular field. Typed before the title is there, they would land in the
 * step before, which matters most between the two PIN screens of a first login.
 */
async function pinType(page: Page, title: string) {
  await page.getByText(title).waitFor();
  await page.keyboard.type('2580');
}

/** Opens another address, as somebody does who types it, and unlocks the app there. */
async function addressOpen(page: Page, path: string) {
  await page.goto(path);
  await pinType(page, 'Enter your PIN');
}

test('who knows the forms logs in, pays a friend and withdraws without looking at what is between the fields', async () => {
  const balances = { main: { USDT: '1000' } };
  await session.control('account-add', { email: ANN, balances, hasTotp: true });
  const codeOf = async (kind: 'mail' | 'totp') =>
    String((await session.control(kind, { email: ANN }))?.code);
  /** Has the sheet with both codes filled in and sent. */
  const codesSend = async (send: () => Promise<unknown>) => {
    // Listens before anything is sent, as the answer could otherwise arrive unnoticed. Once it is
    // there, the mail with the code can be asked for.
    const mailed = page.waitForResponse('**/v2/verification');
    await send();
    await mailed;
    // The sheet must have taken the focus, or the first digits would go to the form behind it.
    await page.getByTestId('EmailTotpModal').locator(':focus').waitFor();
    await type(page, await codeOf('mail'), TAB, await codeOf('totp'), ENTER);
  };

  const page = await phoneOpen(session, '/auth/login');
  await reach(page, 'LoginEmail');
  await type(page, ANN, TAB, 'Demo-2468', ENTER);
  await page.getByTestId('TwoFactorAuth').locator('input:focus').waitFor();
  // No Enter follows: the last digit alone has to send the code.
  await type(page, await codeOf('totp'));
  await pinType(page, 'Create a PIN');
  await pinType(page, 'Enter the PIN again');
  await page.getByTestId('PinCode').waitFor({ state: 'detached' });

  await addressOpen(page, '/quicksend/chat?nickname=marta');
  // The end of the id isn't known here, so the cell is found by how its id begins, and the full id
  // is then read for `press`.
  const friend = page.locator('[data-testid^=QuickTransferUserCell-]');
  await press(page, (await friend.getAttribute('data-testid'))!);
  await reach(page, 'QuickTransferFormAmount');
  // The second Tab leaves the note for the button, which Enter then presses.
  await codesSend(() => type(page, '10', TAB, 'Rent for May', TAB, ENTER));
  await page.getByText('Rent for May').waitFor();
  await press(page, 'QuickTransferSendNow');
  await page.getByTestId('QuickTransferResult/completed').waitFor();
  expect(usdtGet()).toBe('990');

  // The authenticator app's codes count once.
  await session.control('clock', { advance: MINUTE });
  await addressOpen(page, '/withdraw?ticker=USDT&network=TRC20');
  await reach(page, 'Withdraw/address');
  await type(page, addressMake('TRC20', 'friend'), TAB, '100', TAB, ENTER);
  await codesSend(() => press(page, 'Confirm'));
  // Of the 100 typed, 99 go out, so the charge of 1 is taken from the amount and not added to it.
  await page.getByText('99 USDT is on its way').waitFor();
});

test('a fixed plan is opened by keyboard alone, and told by its heading', async () => {
  const page = await annOpen('/earn/crypto-lending/create/fixed/USDT');
  await press(page, 'Lending/open/plan/usdt-30', 'Space');
  // An arrow key moves both the choice and the focus within a group of radio buttons, where Tab
  // would leave the group.
  await page.keyboard.press('ArrowRight');
  expect(await focused(page)).toBe('Lending/open/plan/usdt-90');

  await reach(page, 'Lending/open/fixed/amount');
  await page.keyboard.type('500');
  // The figure fits 12% a year over 90 days: 500 × 0.12 × 90 / 365 = 14.794520547…, cut off and
  // not rounded at the eighth decimal.
  await page.getByTestId('Lending/open/interest').getByText('+14.79452054 USDT').waitFor();
  await press(page, 'Submit');
  await page.locator('[data-testid=EarnOpenPlanModal]:focus').waitFor();
  await press(page, 'Confirm');
  // The focus has to move to the result, so that a screen reader tells it. `page.title()` doesn't
  // wait, which is why it is read after this.
  await page.locator(':focus').getByText('Your plan is open').waitFor();
  expect(await page.title()).toBe('Your plan is open – Korvex');
  expect(usdtGet()).toBe('500');
});

test('a conversion by keyboard alone goes on from the button that waited for a new rate', async () => {
  await session.control('price', { ticker: 'BTC', price: '100000' });
  const page = await annOpen('/convert/USDT/BTC');
  await reach(page, 'Convert/from/amount');
  await page.keyboard.type('500');
  await press(page, 'Convert/submit');
  await page.locator('[data-testid=ConvertConfirmModal]:focus').waitFor();
  await page.keyboard.press('Escape');
  // Closing the sheet gives the focus back to the button that opened it, so the next Enter opens
  // it again without a Tab.
  await page.locator('[data-testid="Convert/submit"]:focus').waitFor();

  await page.keyboard.press('Enter');
  await reach(page, 'Confirm');
  // Found only inside a live region, as a changed amount has to be announced.
  const receive = page.locator('[aria-live]').getByTestId('ConvertConfirm/receive');
  const first = await receive.innerText();
  await session.control('price', { ticker: 'BTC', price: '125000' });
  // The dearer BTC makes the amount smaller. Waiting for the old text to go ensures that `second`
  // is the new one.
  await receive.getByText(first, { exact: true }).waitFor({ state: 'detached' });
  const second = await receive.innerText();
  // The button is marked with `aria-disabled` while it waits; a button that is really disabled
  // could lose the focus. Enter works here without another Tab.
  await page.locator('[data-testid=Confirm]:not([aria-disabled]):focus').waitFor();
  await page.keyboard.press('Enter');
  await page.getByTestId('Convert/SuccessModal/receive').getByText(`${second} BTC`).waitFor();
});

test('a position is opened and closed by keyboard alone', async () => {
  const market = 'LTC_PERP';
  await session.control('account-add', { email: ANN, balances: { margin: { USDT: '1000' } } });
  // The form proposes the last price, at which somebody has to sell.
  await session.control('price', { ticker: 'LTC', price: '100' });
  // Opening buys from the asks and closing sells to the bids, so both sides need enough on offer.
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [['99', '50']] } });
  const page = await phoneSignedIn(session, `/trade/${market}?tab=positions`, ANN);
  await press(page, 'TooltipClose');

  // The button is disabled for the moment that the refusal takes.
  await press(page, 'Trade/Form/submit/buy');
  await page.getByText('Check the field “Amount”').waitFor();
  await page.locator('[data-testid="Trade/Form/submit/buy"]:focus').waitFor();
  await reach(page, 'Trade/From/amount');
  await page.keyboard.type('10');
  await press(page, 'Trade/Form/submit/buy');
  await press(page, 'TradeFormConfirm');
  await press(page, 'TooltipClose', 'Escape');

  await press(page, 'ClosePosition');
  await press(page, 'ClosePositionConfirm');
  // The pressed button disappears along with the position, so the focus needs a new place: the
  // message that the list is empty.
  await page.locator(':focus').getByText('No open positions').waitFor();
});

test('the days of a history are chosen by keys, from today on', async () => {
  const page = await computerSignedIn(session, '/history/deposits');
  await page.getByText('All dates').click();
  const today = page.locator('[aria-current=date]');
  await today.waitFor();
  await type(page, TAB);
  await today.and(page.locator(':focus')).waitFor();
  // Goes back two months, picks a day, goes up a week and picks the other end. From the 15th to
  // the 8th, with both ends counted, that makes 8 days.
  await type(page, { key: 'PageUp' }, { key: 'PageUp' }, ENTER, { key: 'ArrowUp' }, ENTER);
  const days = page.locator('[aria-pressed=true]');
  await days.nth(7).waitFor();
  expect(await days.count()).toBe(8);
  // The range was picked backwards, yet the focus is on its earliest day, where the second Enter
  // was pressed.
  await days.first().and(page.locator(':focus')).waitFor();
  // A single Tab leaves the calendar, so its days are one stop and not one for each day.
  await type(page, TAB);
  expect(await focused(page)).toBe('DateRangeSelectModal/confirm');
});

test('at a computer, whoever clicks or presses Enter types on, and a double click marks an address', async () => {
  const page = await computerSignedIn(session, '/convert/USDT/BTC');
  const focusWait = (testID: string) => page.locator(`[data-testid="${testID}"]:focus`).waitFor();
  const shown = (testID: string) => page.getByTestId(testID).inputValue();
  await page.getByTestId('Convert/from/max').click();
  await focusWait('Convert/from/amount');
  await page.keyboard.type('500');
  // Exactly 500, so typing replaces what the button for the maximum had filled in instead of
  // adding to it.
  expect(await shown('Convert/from/amount')).toBe('500');

  await page.getByTestId('Convert/from/currency').click();
  const search = page.getByTestId('ConvertCurrencyModal').getByTestId('FieldInput');
  await search.click();
  await type(page, 'et', ENTER);
  // What takes the focus away does so a moment later.
  await page.waitForTimeout(100);
  // Only if Enter has left the focus in the search does this letter complete "eth".
  await type(page, 'h');
  expect(await search.inputValue()).toBe('eth');
  await page.keyboard.press('Escape');

  await page.getByRole('tab', { name: 'Buy', exact: true }).click();
  await page.getByTestId('BuyCryptoLandingStart').click();
  await page
    .getByTestId(/^AmountChip/)
    .first()
    .click();
  await focusWait('BuyCrypto/fiat');
  // Replaces the amount from the chip, and Enter goes on to the next field instead of sending the
  // form.
  await type(page, '250', ENTER);
  await focusWait('BuyCrypto/crypto');
  expect(await shown('BuyCrypto/fiat')).toBe('250');

  await page.goto('/deposit?ticker=USDT&network=TRC20');
  const address = page.getByTestId('Deposit/address');
  await address.dblclick();
  // The whole address must be marked, ready to be copied, and nothing around it.
  expect(await page.evaluate(() => String(getSelection()))).toBe(await address.innerText());

  // Enter would take another price from the row, which has changed meanwhile.
  await page.goto('/trade/BTC-USDT?type=spot');
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('DepthStack').getByRole('button').first().click();
  await focusWait('Trade/Form/price');

  // A field of several lines that Enter sends.
  await page.goto('/codes/activate');
  await page.getByTestId('CodeInput').click();
  await type(page, 'KX1', ENTER);
  await page.getByText('There is no such code').waitFor();
  await focusWait('CodeInput');
});
