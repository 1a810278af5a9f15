// Time from opening the address to the first usable screen, and the script that it takes, against a
// page that shows one text, built by the framework's own tools. Both in one run, in turn, so that the
// machine's mood cancels: a ratio to follow from change to change, not one that could reach 1.
// The same on a phone's line, where whatever waits for an answer takes its time, against what the
// framework starts a new app with: there the app should need no more than 0.8 of its time.
// After that, the start that users have daily: installed, on a phone with a slow processor.
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { workerIsInstalled } from './mainThread';
import { phoneOpen } from './phoneOpen';

const ROUNDS = 11;
const DAILY_ROUNDS = 5;
const DAILY_SLOWDOWN = 4;
/** For the browser to write down what it compiled. */
const DAILY_PAUSE = 1_500;

/** A good one: milliseconds of latency, and bytes a second for 9 Mbit/s. */
const MOBILE_LINE = { latency: 100, downloadThroughput: 9e6 / 8, uploadThroughput: 9e6 / 8 };

/**
 * What is there once a page can be used. Of the app it is a part of the home screen itself: the bar
 * below it could come before there is anything to use.
 */
const SIGNS = {
  app: '[data-testid="HomeAccount"]',
  lite: '[data-testid="LiteAccount"]',
  empty: '[data-testid="usable"]',
  starter: '#root [dir="auto"]',
};

type Kind = keyof typeof SIGNS;

type Visit = {
  time: number;
  bytes: number;
};

function median(values: number[]): number {
  return [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]!;
}

/** What the app keeps of a user who has chosen the lite presentation. */
const LITE_CHOSEN = { state: { appMode: 'lite' }, version: 1 };

async function liteChoose(context: BrowserContext): Promise<void> {
  await context.addInitScript(
    (saved) => localStorage.setItem('storage/mmkv.default/liteStore', saved),
    JSON.stringify(LITE_CHOSEN),
  );
}

/** Opens the address and gives the milliseconds until the page can be used. */
async function usableTime(page: Page, url: string, kind: Kind): Promise<number> {
  // Measured and told by the page itself: whatever this process asked it meanwhile would take time.
  await page.addInitScript((sign) => {
    const watch = () => {
      if (document.querySelector(sign)) {
        requestAnimationFrame(() => console.debug('usable', performance.now()));
      } else {
        requestAnimationFrame(watch);
      }
    };
    watch();
  }, SIGNS[kind]);
  const told = page.waitForEvent('console', (message) => message.text().startsWith('usable'));
  await page.goto(url);
  return Number((await told).text().split(' ')[1]);
}

async function visit(browser: Browser, url: string, kind: Kind, isMobile = false): Promise<Visit> {
  const page = await phoneOpen(browser);
  if (kind === 'lite') await liteChoose(page.context());
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  if (isMobile) {
    await session.send('Network.emulateNetworkConditions', { offline: false, ...MOBILE_LINE });
  }
  const scripts = new Set<string>();
  let bytes = 0;
  session.on('Network.responseReceived', ({ requestId, type }) => {
    if (type === 'Script') scripts.add(requestId);
  });
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) bytes += encodedDataLength;
  });
  const time = await usableTime(page, url, kind);
  await page.context().close();
  return { time, bytes };
}

/** Starts of the installed app, each in a page of its own, after one that fills the browser's memory. */
async function dailyStarts(browser: Browser, url: string, kind: Kind): Promise<number[]> {
  const first = await phoneOpen(browser);
  const context = first.context();
  if (kind === 'lite') await liteChoose(context);
  await first.goto(url);
  await workerIsInstalled(first);
  await first.close();
  const times: number[] = [];
  for (let round = 0; round <= DAILY_ROUNDS; round += 1) {
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: DAILY_SLOWDOWN });
    times.push(await usableTime(page, url, kind));
    await page.waitForTimeout(DAILY_PAUSE);
    await page.close();
  }
  await context.close();
  return times.slice(1);
}

async function run() {
  const [app, empty, starter] = await Promise.all([
    exchangeStart({ dist: '.cache/app', isDemoSignedIn: true }),
    exchangeStart({ dist: '.cache/empty' }),
    exchangeStart({ dist: '.cache/starter' }),
  ]);
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const visits: Record<'app' | 'empty' | 'lite', Visit[]> = { app: [], empty: [], lite: [] };
  const mobile = { app: [] as number[], starter: [] as number[] };
  for (let round = 0; round < ROUNDS; round += 1) {
    visits.empty.push(await visit(browser, empty.url, 'empty'));
    visits.app.push(await visit(browser, app.url, 'app'));
    visits.lite.push(await visit(browser, app.url, 'lite'));
    mobile.starter.push((await visit(browser, starter.url, 'starter', true)).time);
    mobile.app.push((await visit(browser, app.url, 'app', true)).time);
  }
  const daily = {
    app: await dailyStarts(browser, app.url, 'app'),
    lite: await dailyStarts(browser, app.url, 'lite'),
  };
  await browser.close();
  await Promise.all([app, empty, starter].map((exchange) => exchange.close()));

  const time = { app: 0, empty: 0, lite: 0 };
  for (const kind of ['empty', 'app', 'lite'] as const) {
    time[kind] = median(visits[kind].map((each) => each.time));
    const size = median(visits[kind].map((each) => each.bytes)) / 1024;
    console.log(`${kind.padEnd(6)} ${time[kind].toFixed(0)} ms, ${size.toFixed(0)} KB of script`);
  }
  const ratio = (time.app / time.empty).toFixed(2);
  console.log(`ratio  ${ratio} of a page with one text`);
  console.log(`lite   ${(time.lite / time.app).toFixed(2)} of the app`);
  const [own, starters] = [median(mobile.app), median(mobile.starter)];
  console.log(
    `mobile ${own.toFixed(0)} ms, ${(own / starters).toFixed(2)} of the ${starters.toFixed(0)} ms of the framework's starter`,
  );
  for (const kind of ['app', 'lite'] as const) {
    const start = median(daily[kind]).toFixed(0);
    console.log(
      `daily  ${start} ms for ${kind}, installed, processor ${DAILY_SLOWDOWN} times slower`,
    );
  }
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
