// The trade screen of a market that changes 200 times and trades 100 times a second, for 30 s: how
// many frames are late, how much the page has to work for them, and what stays in memory.
import { type CDPSession, chromium } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { framesMeasure, lateShare } from './frames';
import { mainThreadMeasure, workerIsInstalled } from './mainThread';
import { phoneOpen } from './phoneOpen';

const SECONDS = 30;
const MARKET = 'BTC_USDT';

async function memoryRead(session: CDPSession): Promise<number> {
  await session.send('HeapProfiler.collectGarbage');
  // A second pass can free what the first one only made collectable, which makes the two readings
  // easier to compare.
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 1024 / 1024;
}

async function burst(url: string, seconds: number): Promise<void> {
  const answer = await fetch(`${url}/__control/market-burst`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ changesPerSecond: 200, dealsPerSecond: 100, market: MARKET, seconds }),
  });
  // A refusal has to end the run: a market that stands still would give good numbers for nothing.
  if (!answer.ok) throw new Error(`The exchange refused the burst: ${await answer.text()}`);
}

/**
 * With 12 late frames of 300 this gives "4.0 % of 300 frames late".
 */
function lateText(lengths: number[]): string {
  return `${lateShare(lengths).toFixed(1)} % of ${lengths.length} frames late`;
}

async function run() {
  const exchange = await exchangeStart({ dist: '.cache/app', isTest: true, isDemoSignedIn: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  const session = await page.context().newCDPSession(page);
  await page.goto(`${exchange.url}/trade/${MARKET}`);
  await page.getByTestId('TooltipClose').click();
  // The eleventh button only exists once the order book has filled, so nothing is measured on a
  // half-loaded screen.
  await page.getByTestId('DepthStack').getByRole('button').nth(10).waitFor();
  await workerIsInstalled(page);

  // The machine's own share: a market on which nothing happens.
  await fetch(`${exchange.url}/__control/book`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({
      book: { asks: [['100001', '1']], bids: [['100000', '1']] },
      market: MARKET,
    }),
  });
  await page.waitForTimeout(2000);
  console.log(`still   ${lateText(await framesMeasure(page, 5))}`);
  // Takes the fixed book away again before the bursts begin.
  await fetch(`${exchange.url}/__control/book`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ book: null, market: MARKET }),
  });

  // A short burst to warm up. What the page creates once for its first changes is then part of the
  // memory before, and doesn't look like growth.
  await burst(exchange.url, 2);
  await page.waitForTimeout(4000);
  const before = await memoryRead(session);
  const work = await mainThreadMeasure(browser, page, async () => {
    // Not awaited here, so that the frames are already being counted when the burst is asked for.
    // Awaiting them afterwards keeps the trace open for the whole 30 s, even if the exchange
    // answers early.
    const frames = framesMeasure(page, SECONDS);
    await burst(exchange.url, SECONDS);
    console.log(`moving  ${lateText(await frames)} (aim: at most 5 %)`);
  });
  console.log(`work    ${work}`);
  // Lets the last changes be drawn before the memory is read again.
  await page.waitForTimeout(2000);
  const after = await memoryRead(session);
  console.log(`memory  ${before.toFixed(1)} MB before, ${after.toFixed(1)} MB after`);
  await browser.close();
  await exchange.close();
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
