// Flicks through 2,000 card transactions, and through the market list just as fast. The share of
// late frames may lie at most 5 points above that of the markets.

import { chromium } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { flickThrough, LATE_ABOVE_MOST, marketsFlickThrough } from './flickThrough';
import { workerIsInstalled } from './mainThread';
import { phoneOpen } from './phoneOpen';

const TRANSACTIONS = 2000;
/** A row's height in points; the date rows come on top. */
const ROW = 60;

async function run() {
  // JOURNEY_APP names a development server, which then serves the app in place of the build.
  const app = process.env.JOURNEY_APP;
  const running = await exchangeStart({ dist: '.cache/app', app, isTest: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  const control = (name: string, body = {}) =>
    page.request.post(`${running.url}/__control/${name}`, {
      data: { email: 'spender@korvex.test', ...body },
      failOnStatusCode: true,
    });
  await control('account-add', { balances: { main: { EUR: '100000' } } });
  await control('card-grant');
  await control('card-history', { count: TRANSACTIONS });
  await control('sign-in');

  await page.goto(`${running.url}/crypto-card/transactions`);
  await page.getByTestId('CryptoCardTransactionCell').first().waitFor();
  if (!app) await workerIsInstalled(page);
  await page.waitForTimeout(1000);
  const card = await flickThrough(page, 'CryptoCardTransactionList');

  const markets = await marketsFlickThrough(page, running.url);
  await browser.close();
  await running.close();

  if (card.distance < TRANSACTIONS * ROW || markets.distance === 0)
    throw new Error('A list was not scrolled to its end');
  if (card.late > markets.late + LATE_ABOVE_MOST) process.exitCode = 1;
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
