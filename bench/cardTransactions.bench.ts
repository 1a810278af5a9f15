// Flicks through 2,000 card transactions, and through the market list just as fast. The share of
// late frames may lie at most 5 points above that of the markets.

import { chromium, type Page } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { framesMeasure, lateShare } from './frames';
import { workerIsInstalled } from './mainThread';
import { marketsServe } from './marketsServe';
import { phoneOpen } from './phoneOpen';

const TRANSACTIONS = 2000;
const LATE_ABOVE_MOST = 5;
const FLICKS_MOST = 120;
const FLICK = {
  x: 195,
  y: 500,
  yDistance: -4000,
  speed: 4000,
  gestureSourceType: 'mouse',
} as const;
/** A row's height in points; the date rows come on top. */
const ROW = 60;

/** Flicks until the list moves no further. */
async function flickThrough(page: Page, testID: string) {
  const session = await page.context().newCDPSession(page);
  const lengths: number[] = [];
  let distance = 0;
  for (let round = 0; round < FLICKS_MOST; round += 1) {
    const [frames] = await Promise.all([
      framesMeasure(page, 1),
      session.send('Input.synthesizeScrollGesture', FLICK),
    ]);
    const reached = await page.getByTestId(testID).evaluate((list) => list.scrollTop);
    if (reached === distance) break;
    distance = reached;
    lengths.push(...frames);
  }
  const late = lateShare(lengths);
  console.log(`${testID}: ${distance} points, ${lengths.length} frames, ${late.toFixed(1)} % late`);
  return { distance, late };
}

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

  await marketsServe(page, running.url);
  await page.goto(`${running.url}/markets?type=spot`);
  await page.getByTestId('Market-M1000_USDT').first().waitFor();
  await page.waitForTimeout(1000);
  const markets = await flickThrough(page, 'Markets/list/spot');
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
