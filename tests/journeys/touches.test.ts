/*
 * Checks that a touch does what the finger meant while the screen changes beneath it: the second
 * tap of two presses nothing that the first has brought in, a press counts for what was touched,
 * and fast typing loses no digit. Two clocks matter. In the double taps the app's timers move only
 * as the test tells, while what slides in follows the browser's clock and is waited for in real
 * time. Each entry of CASES brings a page up to its button, and one shared test body does the
 * tapping.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';
import { fingerOf } from './finger';
import {
  clockStop,
  phoneOpen,
  phoneSignedIn,
  placeAwait,
  placeHold,
  type Session,
  sessionStart,
} from './session';

/** Longer than a screen or a sheet takes to come in. */
const MOTION = 600;

/** Milliseconds in which nobody types on who reads what came of it. */
const READING = 1000;

/** Milliseconds that something must have been in its place to be pressed there. */
const SEEN = 250;

const ANN = 'ann@korvex.test';
const MARKET = '/trade/BTC-USDT?type=spot';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ isMoving: true });
  // The tests share these balances and take little from them: the order of 0.001 at 50000, for
  // one, is worth 50 USDT.
  const balances = { main: { USDT: '5000' }, spot: { USDT: '5000' } };
  await session.control('account-add', { email: ANN, balances });
});
afterAll(() => session.close());

/**
 * One double tap: how to reach the button, what the first tap shows and how long after that the
 * second one follows.
 */
type Twice = {
  isGuest?: boolean;
  path: string;
  /** On the way to the button that is tapped twice. */
  prepare?: (page: Page) => Promise<unknown>;
  /**
   * A function and not a locator, since the page it searches exists only once the case runs.
   */
  button: (page: Page) => Locator;
  /** What the first tap brings into sight, and the second one must leave there. */
  next: string;
  /** What that says then, if it was there before. */
  says?: string;
  /** Milliseconds that pass for the app between that and the second tap. */
  pause: number;
};

const earnEnter = async (page: Page) => {
  await page.getByTestId('Lending/open/plan/usdt-90').click();
  await page.getByTestId('Lending/open/fixed/amount').fill('500');
};

/**
 * Stops at the open confirmation, whose close button is the one that is tapped twice.
 */
const orderReview = async (page: Page) => {
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('Trade/Form/price').fill('50000');
  await page.getByTestId('Trade/From/amount').fill('0.001');
  await page.getByTestId('Trade/Form/submit/buy').click();
};

/**
 * Leaves the confirmation with a lapsed rate. The first quote must be there before the fault is
 * set, or the fault would hit that one. Eleven seconds of the app's time then let it run out, and
 * as its renewal fails, the button offers a new rate. This needs the installed clock, so it can't
 * run before clock.install.
 */
const rateLapse = async (page: Page) => {
  await page.getByTestId('Convert/from/amount').fill('50');
  await page.getByTestId('Convert/submit').click();
  await page.getByTestId('Confirm').waitFor();
  await session.control('fault', { path: '/v2/trade/convert/quote', status: 500 });
  await page.clock.runFor(11_000);
  await page.getByText('Get a new rate').waitFor();
};

/**
 * Fills in the mailed code but doesn't submit it, as that button is the one to be tapped.
 */
const transferConfirm = async (page: Page) => {
  await page.getByTestId('QuickTransferUserCellNickname').click();
  await page.getByTestId('QuickTransferFormAmount').fill('25');
  // The mail is looked up only after the app's request for it was answered; sooner, there might be
  // none yet. The wait starts before the press so that a quick answer isn't missed.
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('QuickTransferFormSend').click();
  await mailed;
  const mail = await session.control('mail', { email: ANN });
  await page.getByTestId('EmailOnlyModal').locator('input').fill(String(mail?.code));
};

/**
 * The pauses count from the moment when the next thing is visible. A pause of 0 puts the second
 * tap right there, and the longer ones place it later in the app's time.
 */
const CASES: [string, Twice][] = [
  [
    'the quote that has just come isn’t accepted',
    {
      path: '/convert/USDT/BTC',
      prepare: (page) => page.getByTestId('Convert/from/amount').fill('50'),
      button: (page) => page.getByTestId('Convert/submit'),
      next: 'Confirm',
      pause: 1150,
    },
  ],
  [
    'the rate that was asked for anew isn’t accepted unread',
    {
      path: '/convert/USDT/BTC',
      prepare: rateLapse,
      // The button tapped and the thing awaited are the same element here. Its being visible
      // proves nothing, so the label Convert tells when the new rate has come.
      button: (page) => page.getByTestId('Confirm'),
      next: 'Confirm',
      says: 'Convert',
      pause: 850,
    },
  ],
  [
    'the plan that is to be confirmed isn’t cancelled',
    {
      path: '/earn/crypto-lending/create/fixed/USDT',
      prepare: earnEnter,
      button: (page) => page.getByTestId('TabPage-fixed').getByTestId('Submit'),
      next: 'Confirm',
      pause: 450,
    },
  ],
  [
    'the transfer that is under way isn’t cancelled',
    {
      path: '/quicksend/chat?nickname=marta',
      prepare: transferConfirm,
      button: (page) => page.getByTestId('EmailOnlyModal').getByTestId('Submit'),
      next: 'QuickTransferCancel',
      pause: 300,
    },
  ],
  [
    'no tab is opened beneath the order that was cancelled',
    {
      path: '/trade/BTC-USDT?type=spot',
      prepare: orderReview,
      button: (page) => page.getByTestId('TradeFormConfirmModal').getByTestId('ModalClose'),
      next: 'Trade/Form/submit/buy',
      pause: 260,
    },
  ],
  [
    'no currency is chosen in the list that has just come',
    {
      path: '/',
      button: (page) => page.getByTestId('HomeDeposit'),
      next: 'DepositSelect',
      pause: 0,
    },
  ],
  [
    'nothing is opened in the first step of the sign-up',
    {
      isGuest: true,
      path: '/auth/register',
      button: (page) => page.getByTestId('LandingRegister'),
      next: 'SignUpCountry',
      pause: 0,
    },
  ],
];

test.each(CASES)(
  'after a double tap, %s',
  async (_, { isGuest, path, prepare, button, next, pause, says = '' }) => {
    // Opened on a blank page so that the clock is installed before the app loads and starts its
    // timers.
    const page = isGuest
      ? await phoneOpen(session, 'about:blank')
      : await phoneSignedIn(session, 'about:blank', ANN);
    await page.clock.install();
    await page.goto(path);
    await prepare?.(page);
    // Measured once: both taps go to this point, whatever lies there by the second.
    const { x, y } = await placeAwait(button(page));
    // biome-ignore lint/plugin: the second one comes too early
    const tap = () => page.touchscreen.tap(x, y);

    // From here on time passes for the app only as the test tells, however busy the machine is.
    await clockStop(page);
    await tap();
    const seen = page.getByTestId(next).filter({ hasText: says });
    // Steps of 5 ms notice the new element at most 5 ms late by the app's clock, which keeps the
    // pause after it exact.
    while (!(await seen.isVisible())) await page.clock.runFor(5);
    await page.clock.runFor(pause);
    // What moves in does so by the browser's clock, which goes on.
    await wait(MOTION);
    await tap();
    // Gives whatever the second tap may have set off a second of the app's time to show before the
    // check.
    await page.clock.runFor(1000);
    await page.clock.resume();
    // A trial click makes the checks of a real one without pressing: the element must still be
    // there, steady and uncovered.
    await seen.click({ trial: true });
  },
);

test('a press counts for the order that the finger touched, though another one has taken its place', async () => {
  const page = await phoneSignedIn(session, '/activities', ANN);
  // Places the order by request and not through the form, so that it turns up in the list while
  // the finger is busy elsewhere. Returns the locator of its row.
  const place = async (price: string) => {
    const data = { amount: '0.002', market: 'BTC_USDT', price, side: 2 };
    const answer = await page.request.post('/v2/trade/spot/limit', { data });
    return page.getByTestId(`TradeOrder-${(await answer.json()).orderId}`).first();
  };
  // The list has to be loaded and empty first, so that the next two orders are the only ones that
  // decide who is in which place.
  await page.getByText('No open orders').first().waitFor();
  const cancel = (await place('40000')).getByTestId('Cancel');
  // A mouse that is dragged off a button presses nothing.
  await placeHold(cancel, ({ x, y }) => page.mouse.move(x, y + 100));
  // Measured again after the mouse has left, as the place where the finger goes down.
  const at = await placeAwait(cancel);
  const finger = await fingerOf(page);
  await finger.touch('touchStart', at);
  // Makes sure that the test tests something: the Cancel of the order at 41000 now lies exactly
  // where the finger rests.
  expect(await placeAwait((await place('41000')).getByTestId('Cancel'))).toEqual(at);
  await finger.touch('touchEnd');
  // The finger went down on the order at 40000 and was lifted over the one at 41000; the question
  // must name the first.
  await page.getByTestId('TradeOrderCancelModal').getByText('40,000').waitFor();
});

test('a market that has just slid under the finger isn’t chosen', async () => {
  const page = await phoneSignedIn(session, MARKET, ANN);
  const finger = await fingerOf(page);
  await page.getByTestId('TooltipClose').click();
  const list = page.getByTestId('Markets/list/spot');
  // Runs in the page as text and leaves its findings in the globals moves and touchedAt. The
  // listener captures, so it notes the touch before handlers further down could stop the event. Of
  // the layout shifts, only those with a source inside the list are kept.
  const watch = `
    moves = [];
    addEventListener('pointerdown', ({ timeStamp }) => { touchedAt = timeStamp }, true);
    new PerformanceObserver((list) => {
      const ofRows = ({ node }) => node?.parentElement?.closest('[data-testid="Markets/list/spot"]');
      moves.push(...list.getEntries().filter(({ sources }) => sources.some(ofRows)));
    }).observe({ type: 'layout-shift' });
  `;
  // True if the finger came within 250 ms of the first shift. With a shift at 1000, a touch at
  // 1100 counts and one at 1250 no longer does. Without a shift the comparison with undefined is
  // false, and the round is repeated.
  const isJustMoved = `
    moves[0]?.startTime <= touchedAt && touchedAt < moves[0].startTime + ${SEEN}
  `;
  // On a busy machine the finger may come before the rows move, or when they have been seen.
  for (let isDone = false; !isDone; isDone = await page.evaluate<boolean>(isJustMoved)) {
    // A fresh load for each round clears the globals, the search and a market that a late tap may
    // have chosen.
    await page.goto(MARKET);
    await page.getByTestId('Trade/market').click();
    await page.getByTestId('SearchInput').getByRole('textbox').fill('e');
    // Measured while only "e" is typed. The "t" then changes the list, and the tap follows at once
    // at the old place of this row.
    const at = await placeAwait(list.getByTestId('Market-KXT_USDT'));
    await page.evaluate(watch);
    await page.keyboard.press('t');
    await finger.tap(at.x, at.y);
  }
  await wait(MOTION);
  // The list is still open with its row pressable, so the tap chose nothing.
  await list.getByTestId('Market-ETH_USDT').click({ trial: true });
});

test('a PIN that is typed twice without a pause keeps each digit, also where its button was', async () => {
  const { id } = (await session.control('kx-pay', { email: ANN }))!;
  const page = await phoneSignedIn(session, `/kx-pay/${id}`, ANN);
  const finger = await fingerOf(page);
  await page.getByTestId('KXPay').getByTestId('Submit').click();
  const button = await placeAwait(page.getByTestId('KXPayPinModal').getByTestId('Settings'));
  await finger.tap(button.x, button.y);
  await page.getByText('Create a PIN').waitFor();
  await wait(MOTION);
  // Of one that is refused, nothing is left for who has read why.
  for (const digits of ['11111111', '25802580']) {
    // Eight digits are the four of a PIN and their repetition, typed in one go. The first PIN is
    // refused and the second accepted.
    for (const digit of digits) {
      // Looked up anew for each digit, since the keypad may have moved or been drawn again when
      // the fourth one was entered.
      const key = (await page.getByTestId(`PinKeyboardDigit-${digit}`).boundingBox())!;
      // Raw taps, because a locator's click would wait until the key is ready and so hide a digit
      // that got lost.
      await finger.tap(key.x + key.width / 2, key.y + key.height / 2, 120);
    }
    // Waits until the full entry has been dealt with, whether it was refused or accepted.
    await page.getByLabel('4 digits entered').waitFor({ state: 'detached' });
    await wait(READING);
  }
  await page.getByTestId('PinCode').waitFor({ state: 'detached' });
});
