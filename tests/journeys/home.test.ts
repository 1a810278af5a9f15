/*
 * Exercises the home screen for signed-in users and guests: its product tiles, banners, notices,
 * markets and search. Two long tests open each product in turn and compare the result with OPENED,
 * coming back through productsReturn in between. The others each follow one story, often by
 * changing the exchange or the clock first and then watching what Home makes of it. Every test
 * starts a session of its own, since many of them store choices that would alter the next one's
 * Home.
 */
import type { Locator, Page } from 'playwright-core';
import { DAY, HOUR } from '../../exchange/engine/clock';
import { CONFIRMING_TIME } from '../../exchange/engine/money/Deposits';
import { HomeProduct } from '../../src/features/home/products/homeProducts';
import { fingerOf } from './finger';
import {
  type Point,
  phoneOpen,
  phoneSignedIn,
  placeAwait,
  placeHold,
  type Session,
  sessionStart,
} from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

/**
 * Gives the ids in page order, so it also shows how the tiles or rows are arranged:
 * "HomeProduct/codes" becomes "codes".
 */
function idsOf(place: Locator, kind: string) {
  return place
    .getByTestId(new RegExp(`^${kind}/`))
    .evaluateAll((all) => all.map((each) => each.getAttribute('data-testid')!.split('/')[1]));
}

const drag = (page: Page, from: Locator, to: Locator) =>
  placeHold(from, async () => {
    // The target is measured inside the callback, when the drag is under way, and the pointer goes
    // to its centre in several moves.
    const { height, width, x, y } = (await to.boundingBox())!;
    await page.mouse.move(x + width / 2, y + height / 2, { steps: 4 });
  });

/** What a product opens for the demo user, and for a guest where that differs. */
const OPENED: Record<HomeProduct, [forUser: string, forGuest?: string]> = {
  activities: ['ActivitiesInfoModal', 'Login'],
  affiliate: ['AffiliateLanding'],
  aml: ['AmlCheckCreate', 'ScreenStateNotAuthorized'],
  analytics: ['Analytics', 'ScreenStateNotAuthorized'],
  autoInvest: ['AutoInvestLanding'],
  boost: ['TokenBoost', 'TokenLanding'],
  borrow: ['BorrowStateTerms', 'Login'],
  bots: ['Trade/tabs/bots'],
  bundles: ['BundlesHome', 'Login'],
  buyCrypto: ['BuyCryptoLandingModal'],
  buyToken: ['TabPage-convert'],
  checks: ['ChecksIntro'],
  codes: ['Codes', 'Login'],
  cognara: ['Cognara', 'Login'],
  convert: ['TabPage-convert'],
  cryptoCard: ['CryptoCardDashboard', 'CryptoCardLanding'],
  ferrolot: ['/provider/sites/ferrolot'],
  futures: ['Trade/tabs/futures'],
  giftCards: ['GiftCardLanding'],
  grid: ['Grid'],
  institutionalLoan: ['InstitutionalLoan', 'Login'],
  kxCard: ['KxCardMain', 'WebView'],
  kxNetwork: ['/provider/sites/ostralis'],
  kxVessim: ['VessimDashboard', 'ScreenStateNotAuthorized'],
  launchpad: ['LaunchpadMain'],
  lending: ['Earn', 'Login'],
  margin: ['Trade/tabs/margin'],
  markets: ['Markets'],
  miningPool: ['MiningPoolDashboard', 'MiningPoolLanding'],
  otc: ['Otc', 'AuthLanding'],
  overview: ['TokenLanding'],
  p2p: ['P2P', 'ScreenStateNotAuthorized'],
  predictions: ['Predictions'],
  quickSend: ['QuickTransferLanding', 'AuthLanding'],
  quillon: ['/provider/sites/quillon'],
  referral: ['ReferralDashboard', 'ReferralNotAuthorized'],
  spot: ['Trade/tabs/spot'],
  tournament: ['TradingCompetition'],
  tradFi: ['Trade/tabs/tradFi'],
  vip: ['VipProgram'],
};

/**
 * These two turn the outcome of a press into a yes or no, so that a press that times out doesn't
 * end the test.
 */
const done = () => true;
const failed = () => false;

/** Comes back to the list of products, from whatever one of them has opened. */
async function productsReturn(page: Page) {
  // Screens that lie beneath another stay in the page inside an inert parent. Leaving those out
  // tells whether a screen is really in front, and not just mounted.
  const inFront = (id: string) => page.locator(`[data-testid="${id}"]:not([inert] *)`);
  // Each round either presses the Home tab and opens the list from there, or goes one step back
  // when the tab is missing or covered. It repeats until the list is in front, and does nothing if
  // it already is.
  while ((await inFront('Products').count()) === 0) {
    const tab = inFront('Tab/Home');
    // A tour or a sheet may still come over the tabs.
    const isHome =
      (await tab.count()) > 0 && (await tab.click({ timeout: 5_000 }).then(done, failed));
    if (isHome) await page.getByTestId('HomeProductsAll').click();
    else await page.goBack();
    // Gives the change of screen some time before the next round looks at what is in front.
    await page.waitForTimeout(300);
  }
}

async function productsOpenEach(page: Page, openedBy: (product: HomeProduct) => string) {
  // Runs over the enum itself. OPENED is a Record over the same enum, so a new product without an
  // entry there fails to compile.
  for (const product of Object.values(HomeProduct)) {
    const opened = openedBy(product);
    await productsReturn(page);
    // The search is limited to the list, because Home uses the same ids for its own tiles.
    const tile = page.getByTestId('Products').getByTestId(`HomeProduct/${product}`);
    // A path stands for a site that opens in a window of its own; anything else is the id of an
    // element in the app. The wait for the window starts along with the press, so the window can't
    // be missed.
    if (opened.startsWith('/')) {
      const [site] = await Promise.all([page.waitForEvent('popup'), tile.click()]);
      expect(new URL(site.url()).pathname).toBe(opened);
      await site.close();
    } else {
      await tile.click();
      // A tab is in the page whether chosen or not. For an entry like "Trade/tabs/futures" it must
      // therefore not be marked as unselected; screens without that attribute pass as well.
      const screen = page.locator(`[data-testid="${opened}"]:not([aria-selected="false"])`);
      await screen.filter({ visible: true }).first().waitFor();
    }
  }
}

test('every product opens its screen for the demo user', async () => {
  const page = await phoneSignedIn(session);
  await page.getByTestId('HomeProductsAll').click();
  // Whoever has edited gets no tour on later visits.
  await page.getByTestId('Edit').click();
  await page.getByText('Drag these into the order').waitFor();
  await page.goBack();
  await page.getByTestId('Cancel').click();
  await productsOpenEach(page, (product) => OPENED[product][0]);
}, 600_000);

test('every product opens its screen for a guest, or leads to signing in', async () => {
  const page = await phoneOpen(session);
  await page.getByTestId('HomeProductsAll').click();
  // A guest's own entry comes first, and the user's is the fallback: borrow leads to "Login",
  // while convert opens the same tab for both.
  await productsOpenEach(page, (product) => OPENED[product][1] ?? OPENED[product][0]);
}, 600_000);

test('the introduction of activities comes until it is confirmed, and a banner opens the year’s story', async () => {
  const page = await phoneSignedIn(session);
  await page.getByTestId('HomeProductsAll').click();
  const activities = page.getByTestId('Products').getByTestId('HomeProduct/activities');
  await activities.click();
  await page.getByTestId('ActivitiesInfoModal').waitFor();
  // Going back is not a confirmation, so the introduction must come up again at the next press.
  // After GoToActivities it must not.
  await page.goBack();
  await activities.click();
  await page.getByTestId('GoToActivities').click();
  await page.getByTestId('Activities').waitFor();
  await page.goBack();
  await activities.click();
  await page.getByTestId('Activities').waitFor();

  await page.goto('/');
  // Three presses lead from the first banner to the fourth.
  for (const _ of [2, 3, 4]) await page.getByTestId('HomeBannersNext').click();
  await page.getByRole('button', { name: /Your year/ }).click();
  await page.getByTestId('Highlights/Close').waitFor();
});

test('a new account is asked to verify, and its first money puts the total in the timeline’s place', async () => {
  const email = 'unverified@korvex.test';
  const page = await phoneSignedIn(session, '/', email);
  await page.getByTestId('HomeInvitation/verification').getByTestId('ModalClose').click();
  await page.getByTestId('HomeTimeline/not_started').waitFor();

  await session.control('deposit', { amount: '100', email, ticker: 'USDT' });
  // The deposit counts only once its confirming time has passed on the exchange's clock.
  await session.control('clock', { advance: CONFIRMING_TIME });
  await page.getByTestId('HomeTotal').getByText('100.00 USDT').waitFor();
});

test('a day after the first visit Home tells where the portfolio’s analytics are', async () => {
  const page = await phoneSignedIn(session);
  // The time of the first visit has to be stored before the reload, or the second visit would
  // count as the first. The text looked for ends in the leading digit of a timestamp, so an empty
  // value doesn't match.
  await page.waitForFunction(() =>
    localStorage.getItem('storage/mmkv.default/homeStore')?.includes('"firstVisitAt":1'),
  );
  // This moves the browser's clock, not the exchange's. The reload lets Home compare the new time
  // with the stored one.
  await page.clock.setSystemTime(Date.now() + 2 * DAY);
  await page.reload();
  await page.getByTestId('TooltipFinish').click();
  await page.getByTestId('HomeAnalytics').click();
  await page.getByTestId('Analytics').waitFor();
});

test('notices come one at a time, and wait while another screen is in front', async () => {
  // Both reasons for a notice exist before the page opens, so the two compete from the start.
  await session.control('withdrawals-restrict', { duration: HOUR });
  await session.control('fiat-deposit-privilege', { isGiven: false });
  const page = await phoneSignedIn(session, '/fees');
  // Fees must have loaded before the count, otherwise zero could just mean that nothing had been
  // shown yet.
  await page.getByTestId('Fees').getByText('BTC').first().waitFor();
  expect(await page.getByTestId('HomeWithdrawalModal').count()).toBe(0);

  await page.goBack();
  await page.getByTestId('HomeWithdrawalModal').waitFor();
  expect(await page.getByTestId('HomeDepositFiatModal').count()).toBe(0);
  // Answering the first notice is what lets the second one come.
  await page.getByTestId('Withdrawals').click();
  await page.getByTestId('HomeDepositFiatModal').waitFor();
});

test('the tiles and markets that a user arranges are there after a reload', async () => {
  const page = await phoneSignedIn(session);
  const home = page.getByTestId('Home');
  await page.getByTestId('HomeProductsAll').click();
  await page.getByTestId('Edit').click();
  await page.getByText('Drag these into the order').waitFor();
  await page.goBack();
  const chosen = page.getByTestId('ProductsSelection');
  const handles = chosen.getByTestId('DragHandle');
  // Three ways of editing follow one another: a drag moves the first tile to the third place, a
  // press in the full list adds codes, and a press on a handle without dragging removes
  // cryptoCard.
  await drag(page, handles.nth(0), handles.nth(2));
  await page.getByTestId('Products').getByTestId('HomeProduct/codes').click();
  await chosen.getByTestId('HomeProduct/cryptoCard').getByTestId('DragHandle').click();
  // A finger that scrolls takes no tile along.
  const tile = chosen.getByTestId('HomeProduct/lending');
  const topOf = async () => (await tile.boundingBox())!.y;
  const from = await placeAwait(tile);
  const top = await topOf();
  await (await fingerOf(page)).drag(from, { ...from, y: 0 }, { stops: true });
  // The tile has moved up because the list scrolled under the finger. That the order stayed as it
  // was shows in the tiles read at the end.
  expect(await topOf()).toBeLessThan(top);
  await page.getByTestId('Save').click();
  await page.goBack();

  await page.getByTestId('HomeChartsEdit').click();
  await page.getByTestId('HomeChartsItem/ETH_USDT').getByTestId('Remove').click();
  await page.getByTestId('Market/BNB_USDT').click();
  await page.getByTestId('HomeChartsItem/BNB_USDT').waitFor();
  const rows = page.getByTestId('HomeCharts').getByTestId('DragHandle');
  // The pattern asks for BNB_USDT in first place, so it fits only the save after the drag and not
  // the one that may follow from adding the market. Leaving before that answer could lose the new
  // order.
  const isStored = page.waitForResponse(/homepage\/markets\?markets=BNB_USDT/);
  // BNB_USDT, added last, is the fifth row and goes to the top.
  await drag(page, rows.nth(4), rows.nth(0));
  await page.goBack();
  await isStored;

  await page.goto('/');
  await home.getByTestId('HomeMarket/BNB_USDT').waitFor();
  // Read after a full load of the page, so these values come from storage and not from the state
  // of the editor.
  expect(await idsOf(home, 'HomeProduct')).toEqual(['convert', 'lending', 'buyCrypto', 'codes']);
  expect((await idsOf(home, 'HomeMarket')).slice(0, 3)).toEqual([
    'BNB_USDT',
    'BTC_USDT',
    'KXT_USDT',
  ]);
});

test('a guest swipes to the second banner, which opens only by a tap', async () => {
  const page = await phoneOpen(session);
  const banners = page.getByTestId('HomeBanners');
  const swipe = async ({ x, y }: Point) => {
    await page.mouse.move(x - 100, y);
    await page.mouse.move(x - 240, y);
  };
  // The pointer goes from x 300 by way of 200 to 60, far enough for one banner to the left. The
  // release at the end must not count as a tap.
  await placeHold(banners, swipe, { x: 300, y: 100 });
  await page.getByRole('button', { name: /Earn interest/ }).click();
  await page.getByTestId('Home').waitFor({ state: 'hidden' });
  expect(await page.getByTestId('AutoInvestLanding').count()).toBe(0);
});

test('on a small phone, a guest reads all of "Sign up", also where that is a long word, and sees the slides’ dots', async () => {
  // The app is loaded only after size and language are set, as both have to be there from its
  // first rendering.
  const page = await phoneOpen(session, 'about:blank');
  await page.setViewportSize({ width: 360, height: 640 });
  // This runs before the page's own scripts, so the app already finds Ukrainian when it picks its
  // language.
  await page.addInitScript(() => {
    Object.defineProperty(navigator, 'languages', { value: ['uk'] });
  });
  await page.goto('/');
  const word = page.getByTestId('Register').getByText('Реєстрація');
  // The two widths differ as soon as part of the word is cut off.
  expect(await word.evaluate((it) => it.scrollWidth - it.clientWidth)).toBe(0);
  const slides = (await page.getByTestId('HomeLogin').boundingBox())!;
  const coin = (await page.getByTestId('Tab/Convert').boundingBox())!;
  // The slides' lower edge may touch the top of the Convert button but not reach below it, where
  // the dots would be covered.
  expect(slides.y + slides.height).toBeLessThanOrEqual(coin.y);
});

test('a searched coin opens Convert, and is remembered', async () => {
  const page = await phoneSignedIn(session);
  const path = '/v2/aml/conditions';
  // The search and its way to Convert must work even while this path answers with an error.
  await session.control('fault', { path, status: 500 });
  await page.getByTestId('HomeSearch').click();
  await page.getByTestId('FieldInput').fill('btc');
  await page.getByTestId('Suggestion/BTC').click();
  await page.getByTestId('QuickActionConvert').waitFor();
  // Choosing the same coin again from its result must lead back to the same actions.
  await page.getByTestId('FieldInput').click();
  await page.getByTestId('Suggestion/BTC').click();
  await page.getByTestId('QuickActionConvert').click();
  await page.getByTestId('Convert').getByText('BTC').first().waitFor();

  await page.getByTestId('Tab/Home').click();
  await page.getByTestId('HomeSearch').click();
  // The coin must be offered from the history when the search is opened anew, before anything is
  // typed.
  await page.getByTestId('SearchHistory/BTC').waitFor();
});
