// Flicks through 1,000 mining workers while their chart refetches, and through the market list
// just as fast.

import { chromium } from 'playwright-core';
import { controlMake } from '../exchange/controlClient';
import { exchangeStart } from '../exchange/exchangeStart';
import { flickThrough, LATE_ABOVE_MOST, marketsFlickThrough } from './flickThrough';
import { workerIsInstalled } from './mainThread';
import { phoneOpen } from './phoneOpen';

const WORKERS = 1000;
/** A row's height in points. */
const ROW = 64;

async function run() {
  // JOURNEY_APP names a development server, which then serves the app in place of the build.
  const app = process.env.JOURNEY_APP;
  const running = await exchangeStart({
    dist: '.cache/app',
    app,
    isTest: true,
    isDemoSignedIn: true,
  });
  await controlMake(running.url)('pool-workers', { count: WORKERS, name: 'garage' });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);

  await page.goto(`${running.url}/mining-pool/garage/workers`);
  await page.getByTestId('HashrateChart').waitFor();
  if (!app) await workerIsInstalled(page);
  await page.waitForTimeout(1000);
  let refetches = 0;
  page.on('request', (request) => {
    if (request.url().includes('/workers/performance')) refetches += 1;
  });
  const workers = await flickThrough(page, 'MiningPoolWorkerList');
  const markets = await marketsFlickThrough(page, running.url);
  await browser.close();
  await running.close();

  if (workers.distance < (WORKERS - 20) * ROW)
    throw new Error('The list was not scrolled to its end');
  if (refetches === 0) throw new Error('The chart did not refetch');
  if (workers.late > markets.late + LATE_ABOVE_MOST) process.exitCode = 1;
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
