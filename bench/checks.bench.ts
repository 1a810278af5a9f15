// Scrolls through 300 checks and opens one: at most 5 % of the frames may be late.

import { chromium } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { Checks } from '../exchange/features/checks/Checks';
import { framesMeasure, lateShare } from './frames';
import { workerIsInstalled } from './mainThread';
import { phoneOpen } from './phoneOpen';

const CHECKS = 300;
const LATE_MOST = 5;
const FLICKS_MOST = 80;

async function run() {
  // JOURNEY_APP names a development server, which then serves the app in place of the build.
  const app = process.env.JOURNEY_APP;
  const running = await exchangeStart({
    dist: '.cache/app',
    app,
    isTest: true,
    isDemoSignedIn: true,
  });
  const { demo, product } = running.exchange;
  const checks = product(Checks);
  for (let count = 0; count < CHECKS; count += 1) {
    // Each check is requested and confirmed in the exchange itself, before a browser exists, so
    // the list is complete when the page first loads it.
    checks.confirm(checks.request(demo.main, { amount: '10', ticker: 'USDT', type: 1 }));
  }

  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  await page.goto(`${running.url}/kx-check/my-kx-checks`);
  await page.getByTestId('CheckItem').first().waitFor();
  if (!app) await workerIsInstalled(page);
  await page.waitForTimeout(1000);

  const session = await page.context().newCDPSession(page);
  const stack = page.getByTestId('CheckStack');
  // The demo account's own checks are the oldest, so they end the list.
  const last = page.getByTestId('CheckItem').getByText('Blocked');
  const lengths: number[] = [];
  // The text of the oldest check ends the loop, not a scroll position that stops changing, so a
  // pause while more rows load isn't taken for the end.
  for (let round = 0; (await last.count()) === 0; round += 1) {
    if (round > FLICKS_MOST) throw new Error('The list was not scrolled to its end');
    // 3000 points at 3000 points a second take one second, as long as the frames are measured.
    const flick = {
      x: 195,
      y: 500,
      yDistance: -3000,
      speed: 3000,
      gestureSourceType: 'mouse',
    } as const;
    // Both start together, so the frames are those of the moving list and not of the rest after
    // it.
    const [frames] = await Promise.all([
      framesMeasure(page, 1),
      session.send('Input.synthesizeScrollGesture', flick),
    ]);
    lengths.push(...frames);
  }
  const distance = await stack.evaluate((list) => list.scrollTop);
  // The click hits whichever check has come to lie in the middle of the screen.
  const [opening] = await Promise.all([framesMeasure(page, 1), page.mouse.click(195, 500)]);
  await page.getByTestId('CheckOpened').waitFor();
  await browser.close();
  await running.close();

  // Both phases share one limit. With 30 of 1,000 scrolling frames and 6 of 60 opening frames
  // late, 36 of 1,060 make 3.4 %, which passes although opening alone has 10 %. That is why its
  // share is printed too.
  const late = lateShare([...lengths, ...opening]);
  console.log(`scrolled ${distance} points in ${lengths.length} frames`);
  console.log(
    `late frames ${late.toFixed(1)} % (at most ${LATE_MOST}), while opening ${lateShare(opening).toFixed(1)} %`,
  );
  if (late > LATE_MOST) process.exitCode = 1;
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
