// 1,000 balance and market pushes a second for 10 s on the screen of balances: how many frames are
// late, against the same screen at rest just before, and what stays in memory.
import { type CDPSession, chromium, type Page } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { phoneOpen } from './phoneOpen';

const SECONDS = 10;
const FRAME = 16.7;

async function memoryRead(session: CDPSession): Promise<number> {
  await session.send('HeapProfiler.collectGarbage');
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 1024 / 1024;
}

/** Per cent of the frames that lasted longer than one and a half display frames. */
async function lateShare(page: Page): Promise<number> {
  const lengths = await page.evaluate(async (duration) => {
    const times: number[] = [];
    const end = performance.now() + duration;
    await new Promise<void>((resolve) => {
      const next = (now: number) => {
        times.push(now);
        if (now < end) {
          requestAnimationFrame(next);
        } else {
          resolve();
        }
      };
      requestAnimationFrame(next);
    });
    return times.slice(1).map((time, index) => time - times[index]!);
  }, SECONDS * 1000);
  return (100 * lengths.filter((length) => length > FRAME * 1.5).length) / lengths.length;
}

async function run() {
  const exchange = await exchangeStart({ dist: '.cache/app', isTest: true, isDemoSignedIn: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  const session = await page.context().newCDPSession(page);
  await page.goto(exchange.url);
  await page.getByTestId('TabBarBalance').click();
  await page.waitForTimeout(3000);
  await burst(exchange.url, 1);
  await page.waitForTimeout(3000);
  const before = await memoryRead(session);

  const atRest = await lateShare(page);
  const frames = lateShare(page);
  await burst(exchange.url, SECONDS);
  const underPushes = await frames;
  await page.waitForTimeout(2000);
  const after = await memoryRead(session);
  await browser.close();
  await exchange.close();

  console.log(`late frames ${underPushes.toFixed(1)} %, at rest ${atRest.toFixed(1)} % (aim: 5 %)`);
  console.log(`memory ${before.toFixed(1)} MB before, ${after.toFixed(1)} MB after`);
}

async function burst(url: string, seconds: number) {
  const answer = await fetch(`${url}/__control/burst`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ perSecond: 1000, seconds }),
  });
  if (!answer.ok) {
    throw new Error(`The exchange refused the burst: ${await answer.text()}`);
  }
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
