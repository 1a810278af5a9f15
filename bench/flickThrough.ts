import type { Page } from 'playwright-core';
import { framesMeasure, lateShare } from './frames';
import { marketsServe } from './marketsServe';

/** So many points may a list's share of late frames lie above that of the markets. */
export const LATE_ABOVE_MOST = 5;
const FLICKS_MOST = 120;
const FLICK = {
  x: 195,
  y: 500,
  yDistance: -4000,
  speed: 4000,
  gestureSourceType: 'mouse',
} as const;

/** Flicks until the list moves no further. */
export async function flickThrough(page: Page, testID: string) {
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

/** The same through the market list, which other lists are held against. */
export async function marketsFlickThrough(page: Page, url: string) {
  await marketsServe(page, url);
  await page.goto(`${url}/markets?type=spot`);
  await page.getByTestId('Market-M1000_USDT').first().waitFor();
  await page.waitForTimeout(1000);
  return flickThrough(page, 'Markets/list/spot');
}
