// 1,000 balance and market pushes a second for 10 s on the Balance tab: how many frames are
// late, against the same screen at rest just before, and what stays in memory.
import { type CDPSession, chromium } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { framesMeasure, lateShare } from './frames';
import { phoneOpen } from './phoneOpen';

/**
 * Shared by both measurements and the burst, so rest and load cover equal times; at 1,000 a second
 * the burst asks for 10,000 pushes.
 */
const SECONDS = 10;

/**
 * The page's used script heap in units of 1024 × 1024 bytes. Garbage is collected first, so that
 * the figure shows what is kept and not what merely waits to be freed.
 */
async function memoryRead(session: CDPSession): Promise<number> {
  await session.send('HeapProfiler.collectGarbage');
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 1024 / 1024;
}

async function run() {
  const exchange = await exchangeStart({ dist: '.cache/app', isTest: true, isDemoSignedIn: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  const session = await page.context().newCDPSession(page);
  await page.goto(exchange.url);
  await page.getByTestId('TabBarBalance').click();
  // The row that the pushes change.
  await page.getByTestId('TabPage-total').getByTestId('BalanceCell-USDT').waitFor();
  await page.waitForTimeout(3000);
  // A short burst before the first reading, so that what the page sets up for its first pushes is
  // already part of `before` and doesn't look like growth.
  await burst(exchange.url, 1);
  await page.waitForTimeout(3000);
  const before = await memoryRead(session);

  const atRest = lateShare(await framesMeasure(page, SECONDS));
  // Not awaited yet: the frames must be gathered while the burst below runs. With an await here,
  // this would measure a second quiet period.
  const frames = framesMeasure(page, SECONDS);
  await burst(exchange.url, SECONDS);
  const underPushes = lateShare(await frames);
  await page.waitForTimeout(2000);
  const after = await memoryRead(session);
  await browser.close();
  await exchange.close();

  console.log(`late frames ${underPushes.toFixed(1)} %, at rest ${atRest.toFixed(1)} % (aim: 5 %)`);
  console.log(`memory ${before.toFixed(1)} MB before, ${after.toFixed(1)} MB after`);
}

/**
 * Asks the exchange for 1,000 pushes a second. A refusal throws, since otherwise a run without any
 * pushes would print good figures.
 */
async function burst(url: string, seconds: number) {
  const answer = await fetch(`${url}/__control/burst`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ perSecond: 1000, seconds }),
  });
  if (!answer.ok) throw new Error(`The exchange refused the burst: ${await answer.text()}`);
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
