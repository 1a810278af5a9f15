import type { Locator, Page } from 'playwright-core';
import { phoneOpen, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

async function holdDown(page: Page, row: Locator) {
  const { x, y, width, height } = (await row.boundingBox())!;
  await page.mouse.move(x + width / 3, y + height / 2);
  await page.mouse.down();
  await page.getByTestId('MarketMenu/favorite').waitFor();
  await page.mouse.up();
}

async function changesRead(list: Locator): Promise<number[]> {
  const texts = await list.locator('[data-testid^="Market-"]').allInnerTexts();
  return texts.slice(0, 5).map((text) => Number(/(-?[\d.]+)%/.exec(text)?.[1]));
}

test('a market is found by its name, starred, and stands among the favourites; spot markets sort by change', async () => {
  const page = await phoneOpen(session);
  await page.request.post('/__control/sign-in', { data: {} });
  await page.goto('/markets?type=spot');
  await page.getByTestId('Markets/search').click();
  const search = page.getByTestId('SearchMarkets');
  await search.getByTestId('FieldInput').fill('avalanche');
  const found = search.getByTestId('Market-AVAX_USDT');
  await search.getByTestId('Market-BTC_USDT').waitFor({ state: 'detached' });
  await holdDown(page, found);
  await page.getByTestId('MarketMenu/favorite').click();
  await page.goBack();

  await page.getByTestId('Markets/Tabs').getByLabel('Favorites').click();
  await page.getByTestId('Markets/list/favorite').getByTestId('Market-AVAX_USDT').waitFor();

  await page.getByTestId('Markets/Tabs').getByText('Spot').click();
  const spot = page.getByTestId('TabPage-spot');
  await spot.getByTestId('Markets/sort').click();
  await page.getByTestId('Markets/sort/option/change').click();
  await spot.getByText('24h change').waitFor();
  const changes = await changesRead(spot);
  expect(changes[0]).toBeGreaterThan(0);
  expect(changes[0]).toBeGreaterThanOrEqual(changes[4]!);
});
