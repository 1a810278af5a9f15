// The support call's screen moves all the time. That must cost no script: its time a second is
// compared with that of the account screen, on which nothing happens.
import { chromium } from 'playwright-core';
import { controlMake } from '../exchange/controlClient';
import { exchangeStart } from '../exchange/exchangeStart';
import { phoneOpen } from './phoneOpen';
import { workMeasure } from './workMeasure';

async function run() {
  const app = process.env.JOURNEY_APP;
  const exchange = await exchangeStart({
    app,
    dist: '.cache/app',
    isTest: true,
    isDemoSignedIn: true,
  });
  // Set before the page is opened, so that the first load of the account screen already meets this
  // state.
  await controlMake(exchange.url)('kyc-tier', { status: 'submitted' });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  const session = await page.context().newCDPSession(page);
  // Durations then count the thread's own processor time, so waiting isn't taken for work. It must
  // come before the first workMeasure, which reads these metrics.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });

  await page.goto(exchange.url);
  await page.getByTestId('HomeAccount').click();
  // The baseline starts only once this text is there; loading the screen would otherwise count as
  // its idle work.
  await page.getByTestId('AccountKyc').getByText('Verified').waitFor();
  const idle = await workMeasure(page, session);
  await page.getByTestId('AccountKyc').click();
  await page.getByTestId('KycCallOpen').click();
  await page.getByTestId('KycCallStart').waitFor();
  // The start button is waited for but not pressed, so this is the screen before a call begins.
  // Page and session are those of the idle measurement; each result is a difference of two
  // readings, so earlier work doesn't leak in.
  const call = await workMeasure(page, session);

  for (const kind of ['script', 'tasks'] as const) {
    // With 12 ms against 8 ms this prints "1.5 times". The figures are only printed: no ratio
    // makes the run fail.
    console.log(
      `${kind.padEnd(8)}${call[kind].toFixed(2)} ms a second on the call's screen, ` +
        `${idle[kind].toFixed(2)} on the account's: ${(call[kind] / idle[kind]).toFixed(1)} times`,
    );
  }
  await browser.close();
  await exchange.close();
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
