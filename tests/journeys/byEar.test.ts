/*
 * Checks what a page tells screen reader users and where it puts the focus. Controls are pressed
 * by script instead of by pointer. `saidNote` runs in the page before its own code and copies each
 * announcement into attributes of the `html` element, where `saidWait` finds it from outside. It
 * must be added before the page that is tested loads, which is why the phones that need it start
 * on `about:blank`.
 */
import type { Locator, Page } from 'playwright-core';
import { cardGreetingsSkip } from './cardGreetings';
import { chartOpen } from './chartOpen';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** A screen reader goes to a control and presses it, without a finger. */
async function readerPress(control: Locator): Promise<void> {
  // The focus comes first, as a scripted click doesn't move it. Such a click sends no pointer or
  // touch events, so a control that listens to those alone fails here.
  await control.focus();
  await control.evaluate((element: HTMLElement) => element.click());
}

/** Notes on the page all that it has screen readers say, and what is there of it now: each for a second. */
function saidNote(): void {
  // The native method is kept, because the replacement still has to call it on the element.
  const { attachShadow } = Element.prototype;
  // The root is taken from the call itself, since a closed one can't be reached through the
  // element later. This has to be a `function`, as `this` is the element.
  Element.prototype.attachShadow = function (options) {
    const root = attachShadow.call(this, options);
    const { dataset } = document.documentElement;
    const note = () => {
      // `said` only grows, so words that are gone after a second can still be found. `saying`
      // holds just the present words, and turns empty when they are removed.
      dataset.said = `${dataset.said ?? ''} ${root.textContent}`;
      dataset.saying = root.textContent ?? '';
    };
    // `ariaLive` is read at this moment, so a region that becomes polite only after it has its
    // root isn't noted. Only direct children of the root are watched.
    if (this.ariaLive === 'polite') new MutationObserver(note).observe(root, { childList: true });
    return root;
  };
}

/**
 * Looks for the text anywhere in what was said since the page loaded or `saidForget` ran, so older
 * words match too. The text stands in a quoted selector and can't contain a double quote.
 */
const saidWait = (page: Page, text: string) => page.locator(`html[data-said*="${text}"]`).waitFor();

/** Until whoever listens is there. */
const focusWait = (page: Page, place: Locator) => place.and(page.locator(':focus')).waitFor();

test('a refused log-in and a new code are said, and the focus stays on what was pressed', async () => {
  const page = await phoneOpen(session, 'about:blank');
  await page.addInitScript(saidNote);
  // The clock is replaced before the page loads, so that the countdown on the page runs by it.
  await page.clock.install();
  await page.goto('/auth/login');
  const logIn = async (email: string) => {
    await page.getByLabel('Email').fill(email);
    await page.getByLabel('Password', { exact: true }).fill('Demo-2468');
    await readerPress(page.getByRole('button', { name: 'Log in', exact: true }));
  };
  await logIn('nobody@korvex.test');
  await saidWait(page, 'Wrong email or password');
  await focusWait(page, page.getByRole('button', { name: 'Log in', exact: true }));

  await logIn('newdevice@korvex.test');
  const waiting = page.getByRole('button', { name: 'You can ask for a new code', disabled: true });
  await waiting.waitFor();
  // Jumps 61 seconds ahead without a real wait. The countdown has to be on the page by then, hence
  // the wait for the disabled button.
  await page.clock.fastForward('01:01');
  await readerPress(page.getByRole('button', { name: 'Send a new code' }));
  await saidWait(page, 'A new code is on its way');
  // After the press the button counts down again under its former name, and must hold the focus
  // although it is disabled. The role query also accepts `aria-disabled`, which leaves an element
  // focusable.
  await focusWait(page, waiting);
});

test('the focus follows the chart’s “Buy” to the order, and back, and a chosen card to its page', async () => {
  const market = await phoneSignedIn(session, 'about:blank');
  await chartOpen(market, 'BTC_USDT');
  await readerPress(market.getByTestId('Chart/buy'));
  await focusWait(market, market.getByRole('region', { name: 'New order' }));
  await market.getByTestId('ChartOrderAmount').fill('0.001');
  await readerPress(market.getByTestId('Trade/Form/submit/buy'));
  await market.getByText('Order placed').waitFor();
  await focusWait(market, market.getByRole('heading', { name: 'BTC/USDT' }));

  const email = 'holder@korvex.test';
  await session.control('account-add', { email });
  await session.control('card-grant', { email });
  const cards = await phoneSignedIn(session, 'about:blank', email);
  await cardGreetingsSkip(cards);
  await cards.goto('/crypto-card/dashboard');
  await readerPress(cards.getByRole('button', { name: 'Cards', exact: true }));
  await readerPress(cards.getByTestId('Card/virtual'));
  await focusWait(cards, cards.getByRole('group', { name: /^Virtual/ }));
});

test('a search says what it has found, and a form at each try what keeps it', async () => {
  const page = await phoneSignedIn(session, 'about:blank');
  await page.addInitScript(saidNote);
  await page.goto('/trade/BTC_USDT');
  await page.getByTestId('TooltipClose').click();
  const saidForget = () => page.evaluate(() => delete document.documentElement.dataset.said);

  await page.getByTestId('Trade/From/amount').fill('9999');
  // The second round catches a page that speaks only when its message changes.
  for (const _try of ['first', 'second']) {
    await readerPress(page.getByTestId('Trade/Form/submit/buy'));
    await saidWait(page, 'Not enough funds');
    // The same words again are another message once the last ones are gone.
    await page.locator('html[data-saying=""]').waitFor();
    // Otherwise the next round would find the words of this one and pass at once.
    await saidForget();
  }

  await page.goto('/deposit');
  const search = page.getByPlaceholder('Search by name or ticker');
  for (const [text, said] of [
    ['tether gold', '1 result'],
    ['tether golf', 'No such currency'],
  ] as const) {
    // One letter decides between a result and none. The two messages differ, so nothing needs to
    // be forgotten in between.
    await search.fill(text);
    await saidWait(page, said);
  }
});
