// Flicks through 2,000 deals of the history, and through the market list just as fast. The share of
// late frames may lie at most 5 points above that of the markets.

import { chromium } from 'playwright-core';
import type { Exchange } from '../exchange/engine/Exchange';
import { exchangeStart } from '../exchange/exchangeStart';
import { flickThrough, LATE_ABOVE_MOST, marketsFlickThrough } from './flickThrough';
import { workerIsInstalled } from './mainThread';
import { phoneOpen } from './phoneOpen';

const DEALS = 2000;
/** A row's height in points. */
const ROW = 60;
const EMAIL = 'flicker@korvex.test';

/** Buys and sells the same amount in turn. */
function dealsMake({ accounts, markets, trading }: Exchange) {
  const account = accounts.byEmail(EMAIL)!;
  const market = markets.find('BTC_USDT')!;
  while (trading.executions.filter(({ order }) => order.account === account).length < DEALS) {
    for (const isBuy of [true, false]) {
      trading.place({ account, amount: 1000, isBuy, kind: 'market', market, mode: 'spot' });
    }
  }
}

async function run() {
  // JOURNEY_APP names a development server, which then serves the app in place of the build.
  const app = process.env.JOURNEY_APP;
  const running = await exchangeStart({ dist: '.cache/app', app, isTest: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  page.setDefaultTimeout(90_000);
  const control = (name: string, body = {}) =>
    page.request.post(`${running.url}/__control/${name}`, {
      data: { email: EMAIL, ...body },
      failOnStatusCode: true,
    });
  await control('account-add', { balances: { spot: { BTC: '1', USDT: '1000000' } } });
  dealsMake(running.exchange);
  await control('sign-in');

  await page.goto(`${running.url}/history/main/investments`);
  await page.getByTestId('HistoryTab/spot').click();
  await page.getByTestId('HistorySubTab/deals').click();
  await page
    .getByTestId(/^HistoryDeal\//)
    .first()
    .waitFor();
  if (!app) await workerIsInstalled(page);
  await page.waitForTimeout(1000);
  const deals = await flickThrough(page, 'HistoryRows');

  const markets = await marketsFlickThrough(page, running.url);
  await browser.close();
  await running.close();

  if (deals.distance < DEALS * ROW || markets.distance === 0)
    throw new Error('A list was not scrolled to its end');
  if (deals.late > markets.late + LATE_ABOVE_MOST) process.exitCode = 1;
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
