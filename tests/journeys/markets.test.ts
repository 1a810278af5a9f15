/*
 * Checks the markets list on a phone page while the exchange's session runs with isMoving set. One
 * test follows a market from the search to the favourites and on to the sorted spot list, by
 * holds, a swipe and clicks. The other holds back the answer to a save, so that the screen can be
 * seen both before and after the refusal. Both share one session, and the second works with an
 * account of its own.
 */
import { phoneOpen, phoneSignedIn, placeHold, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ isMoving: true });
});
afterAll(() => session.close());

/** Rows are used again while the list scrolls, so their order on the page says nothing. */
function isFirstSpotRow(start: string): boolean {
  // waitForFunction sends this function to the browser as source, so its body can use nothing from
  // the rest of the module.
  const rows = document.querySelectorAll(
    '[data-testid="Markets/list/spot"] [data-testid^="Market-"]',
  );
  const top = (row: Element) => row.getBoundingClientRect().top;
  const first = Array.from(rows)
    .sort((a, b) => top(a) - top(b))
    .at(0);
  // An empty list gives false, and waitForFunction then goes on polling.
  return first?.getAttribute('data-testid')?.startsWith(start) ?? false;
}

test('a market is found by its name, starred, and stands among the favourites; spot markets sort by change', async () => {
  const page = await phoneOpen(session);
  await page.request.post('/__control/sign-in', { data: {} });
  await page.goto('/markets?type=spot');
  await page.getByTestId('Markets/search').click();
  const search = page.getByTestId('SearchMarkets');
  await search.getByTestId('FieldInput').fill('avalanche');
  const found = search.getByTestId('Market-AVAX_USDT');
  // Once the BTC row is gone the search has taken effect, and the hold below meets a filtered
  // list.
  await search.getByTestId('Market-BTC_USDT').waitFor({ state: 'detached' });
  const star = page.getByTestId('MarketMenu/favorite');
  await placeHold(found, () => star.waitFor());
  await star.click();
  await star.waitFor({ state: 'detached' });
  await page.goBack();

  await page.getByTestId('Markets/Tabs').getByLabel('Favorites').click();
  await page.getByTestId('Markets/list/favorite').getByTestId('Market-AVAX_USDT').waitFor();

  // A jump to 900 is meant to give AVAX the highest 24h change, which the sorting below relies on.
  await page.request.post('/__control/price', { data: { ticker: 'AVAX', price: '900' } });
  // A mouse turns the page as a finger does.
  await placeHold(page.getByTestId('TabPage-favorite'), ({ x, y }) =>
    page.mouse.move(x - 180, y + 10, { steps: 5 }),
  );
  const spot = page.getByTestId('TabPage-spot');
  // A click on a page that is still on its way, or hasn't been chosen yet, makes the browser's driver
  // scroll the pages itself.
  await page.waitForFunction(() => {
    const chosen = document.querySelector('[data-testid="TabPage-spot"]:not([inert], [inert] *)');
    const isResting = !document.querySelector('[data-swiped], [data-touch-pause]');
    // With no chosen page the left edge is undefined, which isn't 0, so the wait goes on.
    return isResting && chosen?.getBoundingClientRect().left === 0;
  });
  await spot.getByTestId('Markets/sort').click();
  await page.getByTestId('Markets/sort/option/change').click();
  await page.waitForFunction(isFirstSpotRow, 'Market-AVAX');
  await spot.getByRole('button', { name: 'Sort by: 24h change, highest first' }).waitFor();
  await spot.getByRole('button', { name: /^AVAX\/USDT Favorite/ }).waitFor();
});

test('suggested markets that couldn’t be saved as favourites stay ticked', async () => {
  const email = 'favourites@korvex.test';
  await session.control('account-add', { email });
  const page = await phoneSignedIn(session, '/markets?type=favorite', email);
  // A promise runs its function at once, so this holds the real resolver before the route can need
  // it.
  let refuse = () => {};
  const refusal = new Promise<void>((resolve) => {
    refuse = resolve;
  });
  await page.route('**/v2/trade/favorites', async (route) => {
    // Reads go through; only the save waits for refuse() and then fails with 500.
    if (route.request().method() !== 'POST') return route.continue();
    await refusal;
    return route.fulfill({ status: 500 });
  });
  const boxes = page.getByTestId('TabPage-favorite').getByRole('checkbox');
  await boxes.nth(1).click();
  const add = page.getByTestId('Favorites/add');
  await add.click();
  // The list shows them before they are saved.
  await add.waitFor({ state: 'detached' });
  refuse();
  // waitFor accepts a single match only, so this also demands that no second box is ticked.
  await boxes.and(page.locator('[aria-checked=true]')).waitFor();
});
