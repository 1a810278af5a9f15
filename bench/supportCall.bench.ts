// The support call's screen moves all the time. That must cost no script: its time a second is
// compared with that of the account screen, on which nothing happens.
import { type CDPSession, chromium, type Page } from 'playwright-core';
import { controlMake } from '../exchange/controlClient';
import { exchangeStart } from '../exchange/exchangeStart';
import { phoneOpen } from './phoneOpen';

const SECONDS = 10;
/** For a screen to arrive and load what it shows. */
const SETTLE_TIME = 3000;

/** Milliseconds a second. */
async function workMeasure(page: Page, session: CDPSession) {
  const read = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    const of = (name: string) => metrics.find((metric) => metric.name === name)!.value * 1000;
    return { script: of('ScriptDuration'), tasks: of('TaskDuration') };
  };
  await page.waitForTimeout(SETTLE_TIME);
  const before = await read();
  await page.waitForTimeout(SECONDS * 1000);
  const after = await read();
  return {
    script: (after.script - before.script) / SECONDS,
    tasks: (after.tasks - before.tasks) / SECONDS,
  };
}

async function run() {
  const app = process.env.JOURNEY_APP;
  const exchange = await exchangeStart({
    app,
    dist: '.cache/app',
    isTest: true,
    isDemoSignedIn: true,
  });
  await controlMake(exchange.url)('kyc-tier', { status: 'submitted' });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });

  await page.goto(exchange.url);
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountKyc').getByText('In review').waitFor();
  const idle = await workMeasure(page, session);
  await page.getByTestId('AccountKyc').click();
  await page.getByTestId('KycCallOpen').click();
  await page.getByTestId('KycCallStart').waitFor();
  const call = await workMeasure(page, session);

  for (const kind of ['script', 'tasks'] as const) {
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
