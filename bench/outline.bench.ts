// The beam around the affiliate landing's estimate never stops. That must cost no script: its time
// a second is compared with that of the same screen when the user asks for less movement.
import { chromium } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { phoneOpen } from './phoneOpen';
import { workMeasure } from './workMeasure';

async function run() {
  const app = process.env.JOURNEY_APP;
  const exchange = await exchangeStart({ app, dist: '.cache/app', isTest: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });

  const measure = async (reducedMotion: 'reduce' | 'no-preference', animations: number) => {
    await page.emulateMedia({ reducedMotion });
    await page.goto(`${exchange.url}/affiliate/overview`);
    const outline = page.getByTestId('AffiliateOutline');
    await outline.scrollIntoViewIfNeeded();
    const running = await outline.evaluate((it) => it.getAnimations({ subtree: true }).length);
    if (running !== animations) throw new Error(`${running} animations with "${reducedMotion}"`);
    return workMeasure(page, session);
  };
  const resting = await measure('reduce', 0);
  const moving = await measure('no-preference', 1);

  for (const kind of ['script', 'tasks'] as const) {
    console.log(
      `${kind.padEnd(8)}${moving[kind].toFixed(2)} ms a second with the beam moving, ` +
        `${resting[kind].toFixed(2)} with it resting: ${(moving[kind] / resting[kind]).toFixed(1)} times`,
    );
  }
  await browser.close();
  await exchange.close();
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
