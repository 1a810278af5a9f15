/*
 * Drives auto-invest and bundle plans through the app in a browser, and checks what the pages show
 * against what the exchange behind them has booked. A test gets a fresh session before it starts
 * and acts on the page by test ids. It uses `session.control` to move the clock or to make a
 * request fail. The expectations then read the ledger and the plan lists from the engine directly,
 * so a page that merely looks right doesn't pass.
 */
import type { Page } from 'playwright-core';
import { DAY, HOUR } from '../../exchange/engine/clock';
import { Decimal } from '../../exchange/engine/decimal';
import type { Wallet } from '../../exchange/engine/ledger';
import { AutoInvestPlans } from '../../exchange/features/invest/AutoInvestPlans';
import { BundlePlans } from '../../exchange/features/invest/BundlePlans';
import { fingerOf } from './finger';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const FAMILY = 'family@korvex.test';

/**
 * These are functions because the session is replaced before each test; a value taken when the
 * module loads would find none.
 */
const engine = () => session.exchange.exchange;
const family = () => engine().demo.family;
const plans = () => engine().product(AutoInvestPlans).list(family());
/**
 * Counts only the available part of a holding. The tests compare two such readings, so they don't
 * depend on what the demo account starts with.
 */
const held = (wallet: Wallet, ticker: string) =>
  engine().ledger.holding(family(), wallet, ticker).available;

/** The amount of a text such as "0.0015 BTC". */
const amountOf = (text: string | null) => new Decimal(text!.replace(/[^\d.]/g, ''));

/**
 * Several elements on a page can carry the same id, hidden ones too. The last visible one in
 * document order is taken, which also keeps Playwright from refusing an ambiguous click.
 */
const shown = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true }).last();
const press = (page: Page, id: string) => shown(page, id).click();

/**
 * Looks for the button inside the sheet, as the page may have one of the same name. Waiting until
 * the sheet has left the page keeps the next step from hitting it while it closes.
 */
async function answer(page: Page, sheet: string, button = 'Confirm') {
  await page.getByTestId(sheet).getByTestId(button).click();
  await page.getByTestId(sheet).waitFor({ state: 'detached' });
}

async function formOpen(amount: string) {
  const page = await phoneSignedIn(session, '/auto-invest', FAMILY);
  await press(page, 'AutoInvest/create');
  await shown(page, 'AutoInvest/amount').fill(amount);
  return page;
}

/**
 * Fits only an account that still has to accept the terms: without the legal sheet, the first
 * answer would wait in vain.
 */
async function firstPlanSend(page: Page) {
  await press(page, 'Create');
  await answer(page, 'AutoInvestLegalModal', 'Accept');
  await answer(page, 'AutoInvestCreateConfirmModal');
}

test('a daily plan of 100 USDT buys twice, and spot holds the BTC that the history shows', async () => {
  const [usdt, btc] = [held('spot', 'USDT'), held('spot', 'BTC')];
  const page = await phoneSignedIn(session, '/convert-stack', FAMILY);
  await press(page, 'Convert/AutoInvest');
  await press(page, 'GetStarted');
  await press(page, 'AutoInvest/create');
  await shown(page, 'AutoInvest/amount').fill('100');
  await firstPlanSend(page);
  await shown(page, 'AutoInvestSuccess').waitFor();

  // Daily purchases lie 24 hours apart, so 25 hours have room for two: 2 × 100 makes the 200 USDT
  // expected below.
  await session.control('clock', { advance: DAY + HOUR });
  await press(page, 'ViewPlan');
  await press(page, 'Plan/tab/history');
  const rows = page.getByTestId('AutoInvest/history/bought');
  // Counted from zero, this is the second row. `allTextContents` doesn't wait, and without this
  // line it could read the list with one purchase in it.
  await rows.nth(1).waitFor();

  const bought = (await rows.allTextContents()).map(amountOf);
  expect(bought).toHaveLength(2);
  expect(held('spot', 'BTC').minus(btc)).toEqual(Decimal.sum(...bought));
  expect(usdt.minus(held('spot', 'USDT')).toFixed()).toBe('200');
});

test('the hour at which a flicked wheel comes to rest is applied at once', async () => {
  const page = await formOpen('1');
  // Takes the digits in front of the colon, so "08:30" gives "08".
  const hour = async () => /\d+(?=:)/.exec(await shown(page, 'Schedule/time').innerText())![0];
  const before = await hour();
  await press(page, 'Schedule/time');
  const wheel = shown(page, 'Wheel/hour');
  // A trial click does all of Playwright's waiting but doesn't click. The wheel therefore stands
  // still when its box is measured.
  await wheel.click({ trial: true });
  const { height, width, x, y } = (await wheel.boundingBox())!;
  // Measured before the flick, so that nothing has to be looked up between lifting the finger and
  // the tap.
  const apply = (await shown(page, 'Apply').boundingBox())!;
  const { tap, touch } = await fingerOf(page);
  // Towards the hours that are further away: it ends at the first and the last one.
  const way = Number(before) < 12 ? -1 : 1;
  // The finger starts in the middle of the wheel and ends at its edge. With a height of 200 and
  // `way` at -1, it touches 100, 50 and 0 below the top.
  for (const [type, part] of [
    ['touchStart', 0],
    ['touchMove', 0.25],
    ['touchMove', 0.5],
  ] as const) {
    await touch(type, { x: x + width / 2, y: y + height * (0.5 + way * part) });
  }
  await touch('touchEnd');
  // A tap at bare coordinates doesn't wait for the wheel to stop, as a click on a locator could.
  // That is the case under test.
  await tap(apply.x + apply.width / 2, apply.y + apply.height / 2);
  // The tap doesn't tell whether it met the button; the closing of the sheet does.
  await page.getByTestId('AutoInvestCreateSelectTimeModal').waitFor({ state: 'detached' });
  expect(await hour()).not.toBe(before);
});

test('a plan beyond the spot balance is not made, and the form is kept', async () => {
  const page = await formOpen('5000');
  await press(page, 'Create');
  await page.getByText('Not enough funds').waitFor();
  await press(page, 'BalanceGap/move');
  await shown(page, 'Transfer').waitFor();
  await page.goBack();

  expect(await shown(page, 'AutoInvest/amount').inputValue()).toBe('5000');
  // The engine is asked as well, since a refusal on the page alone wouldn't prove that no plan was
  // stored.
  expect(plans()).toEqual([]);
});

test('a plan whose answer is lost is shown as it was set, and an edit does not move it', async () => {
  const page = await formOpen('1');
  await press(page, 'AutoInvest/mode/Amount');
  await shown(page, 'AutoInvest/amount').fill('0.001');
  // One step down turns the daily interval into a weekly one, and only then is the day chosen. The
  // End key goes to the last day, which the check of `start` below expects to be a Sunday.
  for (const [field, key] of Object.entries({ interval: 'ArrowDown', dayOfWeek: 'End' })) {
    await press(page, `Schedule/${field}`);
    await shown(page, 'Wheel').press(key);
    await answer(page, 'AutoInvestCreateSelectModal', 'Apply');
  }
  await press(page, 'AutoInvest/more');
  await shown(page, 'AutoInvest/upperPrice').fill('500000');
  await shown(page, 'AutoInvest/name').fill('Sundays');
  const path = '/trading-automation/auto-invest';
  // The exchange carries out the request and only its answer is lost, so the plan exists although
  // the form reports trouble. Limiting the fault to POST leaves reading the list alone.
  await session.control('fault', { path, method: 'POST', isAnswerLost: true });
  await firstPlanSend(page);

  await page.getByText('Check your plans before you try again').waitFor();
  await shown(page, 'AutoInvestPlan/BTC').getByText('0.001 BTC · Weekly').click();
  const [plan] = plans();
  const { start } = plan!;
  // `getDay` counts from Sunday as 0, in the time zone of the test process.
  expect(new Date(start).getDay()).toBe(0);

  await press(page, 'Edit');
  const form = page.getByTestId('AutoInvestPlanEdit');
  await form.getByTestId('AutoInvest/amount').fill('0.002');
  await form.getByTestId('AutoInvest/name').fill('');
  await press(page, 'Save');
  await answer(page, 'AutoInvestCreateConfirmModal');
  await page.getByTestId('AutoInvestDetails').getByText('0.002 BTC').waitFor();

  // An array in `toMatchObject` must also have the same length, so this proves that the edit
  // didn't add a second plan.
  expect(plans()).toMatchObject([{ direction: 'to', name: '', start }]);
  expect(plan!.upperPrice?.toFixed()).toBe('500000');
});

test('a plan that is made after the user has gone back is announced', async () => {
  const page = await formOpen('100');
  // The promise runs its callback at once, so `release` is the real function before the route is
  // set up.
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/trading-automation/auto-invest', async (route) => {
    await released;
    await route.continue();
  });
  await firstPlanSend(page);
  await page.goBack();
  // The form has to be gone before the request may go on; otherwise the answer could still find it
  // open.
  await page.getByTestId('AutoInvestCreate').waitFor({ state: 'detached' });
  release();

  await page.getByText('Your plan is set up').waitFor();
  await shown(page, 'AutoInvestPlan/BTC').waitFor();
  expect(plans()).toHaveLength(1);
});

test.each([
  ['picture', { path: '/v1/canvas/bundles' }],
  ['link in the picture', { path: '/v2/referral', times: 3 }],
])('a %s of a result that did not load can be asked for again', async (_, fault) => {
  const page = await phoneSignedIn(session, '/bundles/my-plans');
  // Set after signing in, so that the fault meets the sharing and not the start of the app.
  await session.control('fault', { ...fault, status: 500 });
  await press(page, 'BundlesPlan/big-three');
  await press(page, 'Share');
  const sheet = page.getByTestId('ShareBundleModal');
  await sheet.getByText('Try again').click();
  // Only an image with its data in the address counts, as that is the finished picture. It needs
  // to be in the page, not visible.
  await sheet.locator('img[src^="data:"]').waitFor({ state: 'attached' });
});

test('a weekly bundle buys for 100, then for 150, and nothing once it is deactivated', async () => {
  const tickers = ['BTC', 'ETH', 'SOL'];
  const before = new Map(['USDT', ...tickers].map((ticker) => [ticker, held('main', ticker)]));
  // Negative for what was spent: USDT ends at -250.
  const gained = (ticker: string) => held('main', ticker).minus(before.get(ticker)!);
  const page = await phoneSignedIn(session, '/bundles', FAMILY);
  // The clock moves first and the page is loaded afterwards, so it shows the purchases that fell
  // due in between.
  const planOpenAfter = async (advance: number, filter = 'ongoing') => {
    await session.control('clock', { advance });
    await page.goto('/bundles/my-plans');
    await press(page, `BundlesFilter/${filter}`);
    await press(page, 'BundlesPlan/big-three');
  };

  await press(page, 'BundlesPreset/big-three');
  await press(page, 'BundlesStart');
  await shown(page, 'BundlesAmountInput').fill('100');
  await press(page, 'Continue');
  await press(page, 'BundlesInterval/1w');
  // Another look at the amount changes nothing.
  await page.goBack();
  await press(page, 'Continue');
  await press(page, 'Create');
  await answer(page, 'BundlesTermsModal', 'Accept');
  await answer(page, 'BundlesConfirmModal');
  await shown(page, 'BundlesSuccess').waitFor();
  await page.goBack();
  await shown(page, 'BundlesStart').waitFor();

  await planOpenAfter(HOUR);
  const bundles = engine().product(BundlePlans);
  const [plan] = bundles.list(family());
  // `start` is in milliseconds and `nextPurchaseAt` in seconds, hence the division below. The edit
  // may change the amount but not this date.
  const secondDate = plan!.start + 7 * DAY;
  await press(page, 'Edit');
  await shown(page, 'BundlesAmountInput').fill('150');
  await press(page, 'Continue');
  await press(page, 'Save');
  await answer(page, 'BundlesConfirmModal');
  await shown(page, 'BundlesAmount').getByText('150 USDT').waitFor();
  expect(bundles.times(plan!).nextPurchaseAt).toBe(secondDate / 1000);

  // The first purchase was for 100, and this week brings the second, for 150. The week after the
  // deactivation must add nothing to the 250.
  await planOpenAfter(7 * DAY);
  await press(page, 'Deactivate');
  await answer(page, 'BundlesDeactivatePlanModal');
  await page.getByText('Plan deactivated').waitFor();

  await planOpenAfter(7 * DAY, 'deactivated');
  expect(gained('USDT').toFixed()).toBe('-250');
  for (const ticker of tickers) {
    const summary = await shown(page, `BundlesAsset/${ticker}Value`).textContent();
    // The plan's own total has to equal what the wallet gained over both purchases.
    expect(amountOf(summary)).toEqual(gained(ticker));
  }
});
