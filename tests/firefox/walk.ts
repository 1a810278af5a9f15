// What `npm run firefox` runs once there is an app to look at: two screens and back again, and a
// conversion, in a browser of other makers than that of the journeys.
import { existsSync } from 'node:fs';
import puppeteer, { type Page } from 'puppeteer-core';
import { exchangeStart } from '../../exchange/exchangeStart';

const PLACES = [
  process.env.FIREFOX_PATH,
  '/usr/bin/firefox-esr',
  '/usr/bin/firefox',
  '/Applications/Firefox.app/Contents/MacOS/firefox',
  'C:\\Program Files\\Mozilla Firefox\\firefox.exe',
];
const PATIENCE = 60_000;

/** Of screens that lie over each other, only the one in front can be pressed. */
const inFront = (testID: string) => `[data-testid="${testID}"]:not([inert] *)`;

/** As soon as it takes presses: until then, whatever lies beneath is under the finger. */
async function press(page: Page, testID: string): Promise<void> {
  const button = `${inFront(testID)}:not([aria-disabled=true])`;
  const isReady = (selector: string) => {
    const element = document.querySelector(selector);
    if (!element) return false;
    const { height, left, top, width } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  };
  await page.waitForFunction(isReady, {}, button);
  await page.click(button);
}

async function back(page: Page, left: string): Promise<void> {
  await page.goBack();
  await page.waitForSelector(inFront(left), { hidden: true });
}

async function walk(page: Page, url: string): Promise<void> {
  await page.goto(`${url}/dev/mailbox`);
  await page.goto(url);
  await page.waitForSelector(inFront('HomeAccount'));
  const entriesCount = () => page.evaluate(() => history.length);
  const atStart = await entriesCount();
  await press(page, 'HomeAccount');
  await press(page, 'AccountAppLockField');
  await page.waitForSelector(inFront('AppLockPin'));
  // The browser's own button skips entries that no press has added; its driver stops at each.
  if ((await entriesCount()) !== atStart + 2) throw new Error('Back would leave the app');
  await back(page, 'AppLockPin');
  await back(page, 'AccountAppLockField');
  await page.waitForSelector(inFront('HomeAccount'));

  await page.goto(`${url}/convert/USDT/BTC`);
  await press(page, 'Convert/from/amount');
  await page.keyboard.type('10');
  await press(page, 'Convert/submit');
  await press(page, 'Confirm');
  await page.waitForSelector(inFront('Convert/SuccessModal/receive'));
}

async function main(): Promise<void> {
  const executablePath = PLACES.find((place) => place && existsSync(place));
  if (!executablePath) throw new Error('Install Firefox, or set FIREFOX_PATH to its path.');
  const app = process.env.JOURNEY_APP;
  const exchange = await exchangeStart({ app, dist: '.cache/app', isDemoSignedIn: true });
  const browser = await puppeteer.launch({
    browser: 'firefox',
    executablePath,
    // Otherwise the app begins with the screen that asks for it.
    extraPrefsFirefox: { 'permissions.default.desktop-notification': 1 },
  });
  const page = await browser.newPage();
  page.setDefaultTimeout(PATIENCE);
  await page.setViewport({ width: 390, height: 844 });
  const errors: unknown[] = [];
  page.on('pageerror', (error) => {
    // A package tries whether it may compile code, and does without.
    if (!String(error).includes('blocked a JavaScript eval')) errors.push(error);
  });
  try {
    await walk(page, exchange.url.replace('127.0.0.1', 'localhost'));
    if (errors.length > 0) throw errors[0];
    console.log(`${await browser.version()}: the way back and a conversion work`);
  } finally {
    await browser.close();
    await exchange.close();
  }
}

main().then(
  () => process.exit(0),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
