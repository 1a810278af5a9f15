/*
 * Plays a phone whose keyboard hides the lower part of the page, and checks that fields, messages
 * and search results stay visible and that no typed letter is lost. `phoneWithKeyboard` puts the
 * imitation in place before the app loads, and `seenAwait` then measures against the space that is
 * left. The last test does without the imitation and instead sends text as a composing keyboard
 * does. Every test gets a session of its own.
 */
import type { Page } from 'playwright-core';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { fingerOf } from './finger';
import { phoneOpen, phoneSignedIn, placeAwait, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

/**
 * Pixels. With the keyboard up, 844 - 336 = 508 remain, and that is the lower limit for whatever
 * must be seen.
 */
const PAGE = 844;
const KEYBOARD = 336;

/**
 * Most phones leave the page as it is, cover its lower part while somebody writes, and push up all of
 * it to show the field. They tell of that only through `visualViewport`.
 */
function keyboardImitate({ keyboard, page }: { keyboard: number; page: number }): void {
  // This runs inside the page before its own scripts, so it can use only its argument and what the
  // browser offers there.
  const width = screen.width;
  // An `EventTarget` underneath lets the app add its listeners as it would to the real object.
  const viewport = Object.assign(new EventTarget(), {
    height: page,
    offsetTop: 0,
    scale: 1,
    width,
  });
  Object.defineProperty(window, 'visualViewport', { value: viewport });
  // The offset is changed before the event goes out, so a listener that reads it gets the new
  // value.
  const push = (top: number) => {
    viewport.offsetTop = top;
    document.body.style.transform = `translateY(${-top}px)`;
    viewport.dispatchEvent(new Event('scroll'));
  };
  // Whatever position is asked for, the pushed page returns to its place.
  window.scrollTo = () => push(0);
  const follow = () => {
    const isWriting = document.activeElement?.matches('input,textarea') ?? false;
    viewport.height = isWriting ? page - keyboard : page;
    // On a page not yet pushed, a field ending at 700 lies below 508, so all moves up by 336 and
    // the field ends at 364. One that ends at 400 stays where it is.
    const { bottom = 0 } = document.activeElement?.getBoundingClientRect() ?? {};
    push(isWriting && bottom > viewport.height ? keyboard : 0);
    viewport.dispatchEvent(new Event('resize'));
  };
  // Going from one field to another fires both events, but each looks at the focus only 250 ms
  // later, when the new field has it. The keyboard therefore stays up.
  for (const type of ['focusin', 'focusout']) addEventListener(type, () => setTimeout(follow, 250));
}

async function phoneWithKeyboard(path: string): Promise<Page> {
  // The blank page comes first because an init script works only for documents loaded after it was
  // added. The sign-in shares its cookies with the page, so the app starts signed in.
  const page = await phoneOpen(session, 'about:blank');
  await page.addInitScript(keyboardImitate, { keyboard: KEYBOARD, page: PAGE });
  await page.request.post('/__control/sign-in', { data: {} });
  await page.goto(path);
  return page;
}

/** Waits until something can be seen whole above the keyboard, and touched there. */
async function seenAwait(page: Page, testID: string): Promise<void> {
  await page.waitForFunction(
    ({ end, id }) => {
      const element = document.querySelector(`[data-testid="${id}"]`);
      if (!element) return false;
      const { bottom, left, top } = element.getBoundingClientRect();
      // The position alone doesn't tell whether something lies on top. A point just inside the
      // lower left edge must belong to the element itself; if it lies off the screen, the browser
      // finds null there, and `contains` gives false.
      const found = document.elementFromPoint(left + 20, bottom - 4);
      return top > 0 && bottom <= end && element.contains(found);
    },
    { end: PAGE - KEYBOARD, id: testID },
  );
}

test('a keyboard that covers half the page leaves the field, its message and the button in sight', async () => {
  const page = await phoneWithKeyboard('/settings/billing-address');
  await page.getByTestId('BillingAddressEdit').tap();
  await page.getByTestId('BillingAddress/city').tap();
  for (const part of ['BillingAddress/city', 'BillingAddress/cityError', 'Submit']) {
    await seenAwait(page, part);
  }

  // Its Enter key leads through the form.
  await page.keyboard.press('Enter');
  // `:focus` makes this wait until Enter has moved on to the next field. Emptying it brings up its
  // message.
  await page.locator('[data-testid="BillingAddress/zip"]:focus').fill('');
  await seenAwait(page, 'BillingAddress/zipError');
  await page.getByTestId('Submit').tap();
  await page.getByTestId('BillingAddress/zipError').getByText('Fill in this field').waitFor();
});

test('a search in a scrolled list takes each letter, and shows its first results', async () => {
  const page = await phoneWithKeyboard('/convert');
  await page.getByTestId('Convert/from/currency').tap();
  const list = page.getByTestId('ConvertCurrencyModal');
  const search = list.getByTestId('FieldInput');
  await list.getByTestId('Currency/USDT').waitFor();
  const finger = await fingerOf(page);
  const scroll = async (from: number, by: number) => {
    // The finger goes up by `by`: from 580 to 230 at first, while the keyboard is still away.
    // Later it starts at 460, as anything below 508 would be covered.
    const { x, y } = await placeAwait(list, { x: 195, y: from });
    // Lifted in full swing, it would leave the list gliding, and the next tap would only stop that.
    await finger.drag({ x, y }, { x, y: y - by }, { stops: true });
  };
  await scroll(580, 350);
  await search.tap();
  await list.locator('input:focus').waitFor();
  // What it finds is longer than the page.
  await page.keyboard.type('u');
  await seenAwait(page, 'Currency/USDT');
  // Slow enough for results to redraw between letters. If that took the focus from the field, the
  // next letter would be missing from 'usd'.
  await page.keyboard.type('sd', { delay: 400 });
  expect(await search.inputValue()).toBe('usd');

  // Only a finger that scrolls puts the keyboard away.
  await search.fill('');
  await scroll(460, 130);
  await page.waitForFunction(() => !document.activeElement?.matches('input'));
});

test('a search below a header that fills what the keyboard leaves keeps its letters, and shows what it finds', async () => {
  const page = await phoneWithKeyboard('/earn/crypto-lending/list');
  const search = page.getByTestId('SearchInput').getByTestId('FieldInput');
  await search.tap();
  // The pauses leave time for the list to change below the header after each letter, which must
  // cost the field neither its focus nor its text.
  await page.keyboard.type('eth', { delay: 400 });
  expect(await search.inputValue()).toBe('eth');
  await seenAwait(page, 'Lending/available/asset/ETH');
});

test('words that a keyboard composes, ends with a blank or corrects are taken as they were meant', async () => {
  const email = 'composer@korvex.test';
  await session.control('account-add', {
    email,
    hasTotp: true,
    balances: { main: { USDT: '1000' } },
  });
  const page = await phoneSignedIn(session, '/withdraw?ticker=USDT&network=TRC20', email);
  // Playwright's own typing doesn't compose, so the text goes through the browser's debugging
  // protocol, which only Chromium offers.
  const keyboard = await page.context().newCDPSession(page);
  /** With each letter it writes the whole word anew. */
  const compose = async (word: string, ending = '') => {
    // For '1000' the field sees '1', '10', '100' and '1000' as unfinished text, and then the final
    // insertion replaces it. A field that added up each change would hold far more.
    for (let end = 1; end <= word.length; end += 1) {
      const caret = { selectionStart: end, selectionEnd: end };
      await keyboard.send('Input.imeSetComposition', { text: word.slice(0, end), ...caret });
    }
    await keyboard.send('Input.insertText', { text: word + ending });
  };
  const address = addressMake('TRC20', 'friend');
  await page.getByTestId('Withdraw/address').tap();
  await compose(address, ' ');
  const amount = page.getByTestId('Withdraw/amount');
  await amount.tap();
  await compose('1000');
  // Selected, so that the next insertion replaces the amount and isn't added to it.
  await amount.selectText();
  // It offers what was typed in another form.
  await keyboard.send('Input.insertText', { text: '1,000' });
  await page.getByText('can’t be read as a number').waitFor();
  await amount.selectText();
  // Here the comma can only be a decimal mark: 100.5 is read, and the review shows 99.5 after 1 is
  // taken off.
  await compose('100,5');
  await page.getByTestId('Withdrawal').getByTestId('Submit').tap();
  await page.getByTestId('WithdrawReview/receive').getByText('99.5 USDT').waitFor();
  // The blank after the address must be gone by now, since `address` has none.
  expect(await page.getByTestId('WithdrawReview/address').innerText()).toBe(address);
});
