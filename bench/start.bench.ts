// Time from opening the address to the first usable screen, and the script that it takes, against
// an empty page built the same way. Both in one run, in turn, so that the machine's mood cancels.
import { type Browser, chromium } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { phoneOpen } from './phoneOpen';

const ROUNDS = 11;

type Visit = {
  time: number;
  bytes: number;
};

function median(values: number[]): number {
  return [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]!;
}

/** What the app keeps of a user who has chosen the lite presentation. */
const LITE_CHOSEN = { state: { appMode: 'lite' }, version: 1 };

async function visit(
  browser: Browser,
  url: string,
  testId: string,
  isLite = false,
): Promise<Visit> {
  const page = await phoneOpen(browser);
  if (isLite) {
    await page.addInitScript(
      (saved) => localStorage.setItem('storage/mmkv.default/liteStore', saved),
      JSON.stringify(LITE_CHOSEN),
    );
  }
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  const scripts = new Set<string>();
  let bytes = 0;
  session.on('Network.responseReceived', ({ requestId, type }) => {
    if (type === 'Script') scripts.add(requestId);
  });
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) bytes += encodedDataLength;
  });
  // Measured and told by the page itself: whatever this process asked it meanwhile would take time.
  await page.addInitScript((id) => {
    const watch = () => {
      if (document.querySelector(`[data-testid="${id}"]`)) {
        requestAnimationFrame(() => console.debug('usable', performance.now()));
      } else {
        requestAnimationFrame(watch);
      }
    };
    watch();
  }, testId);
  const told = page.waitForEvent('console', (message) => message.text().startsWith('usable'));
  await page.goto(url);
  const time = Number((await told).text().split(' ')[1]);
  await page.context().close();
  return { time, bytes };
}

async function run() {
  const options = { browser: process.env.CHROMIUM_PATH, app: '.cache/app', empty: '.cache/empty' };
  const [app, empty] = await Promise.all([
    exchangeStart({ dist: options.app, isDemoSignedIn: true }),
    exchangeStart({ dist: options.empty }),
  ]);
  const browser = await chromium.launch({ executablePath: options.browser });
  const visits: Record<'app' | 'empty' | 'lite', Visit[]> = { app: [], empty: [], lite: [] };
  for (let round = 0; round < ROUNDS; round += 1) {
    visits.empty.push(await visit(browser, empty.url, 'usable'));
    // Part of the home screen itself: the bar below it could come before there is anything to use.
    visits.app.push(await visit(browser, app.url, 'HomeAccount'));
    visits.lite.push(await visit(browser, app.url, 'LiteAccount', true));
  }
  await browser.close();
  await Promise.all([app.close(), empty.close()]);

  const time = { app: 0, empty: 0, lite: 0 };
  for (const kind of ['empty', 'app', 'lite'] as const) {
    time[kind] = median(visits[kind].map((each) => each.time));
    const size = median(visits[kind].map((each) => each.bytes)) / 1024;
    console.log(`${kind.padEnd(6)} ${time[kind].toFixed(0)} ms, ${size.toFixed(0)} KB of script`);
  }
  console.log(`ratio  ${(time.app / time.empty).toFixed(2)} (aim: at most 2.5)`);
  console.log(`lite   ${(time.lite / time.app).toFixed(2)} of it (aim: at most 1)`);
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
