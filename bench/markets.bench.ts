// Flicking through a list of 1,000 markets: how many frames show a gap between the rows, how many
// come late, how much the page has to work for them, and for how many markets it asks figures.
import { chromium, type Page } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { FRAME } from './frames';
import { mainThreadMeasure, workerIsInstalled } from './mainThread';
import { MARKETS, marketsServe } from './marketsServe';
import { phoneOpen } from './phoneOpen';

/**
 * The fourth and the eighth go back up. Six flicks down and two up, of 3000 points each, ask for
 * 12,000 points down in all.
 */
const FLICKS = 8;

/** Watches every frame until `stop` is called: its length, and whether rows fill the view. */
function framesWatch(page: Page) {
  return page.evaluate(() => {
    const list = document.querySelector('[data-testid="Markets/list/spot"]')!;
    const view = list.getBoundingClientRect();
    const state = { frames: 0, late: 0, gaps: 0, isStopped: false };
    // Kept as a global of the page, because a later evaluate has to find the same object to stop
    // the loop and read it.
    Object.assign(globalThis, { framesState: state });
    let last = performance.now();
    const next = (now: number) => {
      state.frames += 1;
      // The limit is written out, since this function runs inside the page, where the constants of
      // this module don't exist.
      if (now - last > 16.7 * 1.5) state.late += 1;
      last = now;
      // Adds up how much of each row is visible. In a view from 100 to 700, a row from 80 to 140
      // counts 40 points, and one from 720 to 780 counts 0 instead of a negative height.
      const filled = [...list.querySelectorAll('[data-testid^="Market-"]')].reduce((sum, row) => {
        const { top, bottom } = row.getBoundingClientRect();
        return sum + Math.max(0, Math.min(bottom, view.bottom) - Math.max(top, view.top));
      }, 0);
      // Two points of tolerance keep rounded row positions from counting as a gap.
      if (filled < view.height - 2) state.gaps += 1;
      if (!state.isStopped) requestAnimationFrame(next);
    };
    requestAnimationFrame(next);
  });
}

async function run() {
  const exchange = await exchangeStart({ dist: '.cache/app', isTest: true, isDemoSignedIn: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  // Has to come before the page is opened, so that its first request already gets the long list.
  const { askedMost } = await marketsServe(page, exchange.url);
  await page.goto(`${exchange.url}/markets?type=spot`);
  await page.getByTestId('Market-M1000_USDT').first().waitFor();
  await workerIsInstalled(page);
  await page.waitForTimeout(1000);

  const session = await page.context().newCDPSession(page);
  // Returns as soon as the loop has started. The loop then goes on by itself in the page during
  // the flicks.
  await framesWatch(page);
  const work = await mainThreadMeasure(browser, page, async () => {
    for (let flick = 0; flick < FLICKS; flick += 1) {
      await session.send('Input.synthesizeScrollGesture', {
        x: 195,
        y: 500,
        yDistance: flick % 4 === 3 ? 3000 : -3000,
        speed: 4000,
        gestureSourceType: 'mouse',
      });
    }
  });
  const { frames, late, gaps } = await page.evaluate(() => {
    const { framesState } = globalThis as unknown as {
      framesState: { frames: number; late: number; gaps: number; isStopped: boolean };
    };
    // The result is a copy taken at this moment, so a last frame that still runs can't change the
    // numbers.
    framesState.isStopped = true;
    return framesState;
  });
  const distance = await page.getByTestId('Markets/list/spot').evaluate((list) => list.scrollTop);
  await page.waitForTimeout(2000);
  await browser.close();
  await exchange.close();

  // About 12,000 points are expected, so less than 1000 means that the flicks didn't move the list
  // and the shares say nothing about scrolling.
  if (distance < 1000) throw new Error('The list was not scrolled');
  const share = (count: number) => `${((100 * count) / frames).toFixed(1)} %`;
  console.log(`frames ${frames}, over ${FRAME} ms ${share(late)}, with blank rows ${share(gaps)}`);
  console.log(`work ${work}`);
  console.log(`figures asked for at most ${askedMost()} of ${MARKETS} markets at a time`);
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
