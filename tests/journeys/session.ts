import {
  type Browser,
  type BrowserContext,
  chromium,
  type Locator,
  type Page,
} from 'playwright-core';
import { type Control, controlMake } from '../../exchange/controlClient';
import { exchangeStart, type RunningExchange } from '../../exchange/exchangeStart';

export type Session = {
  browser: Browser;
  exchange: RunningExchange;
  /** Decides what happens next: `control('clock', { advance: DAY })`. */
  control: Control;
  /** What went wrong in the pages without anybody catching it. */
  pageErrors: Error[];
  /** Fails when there were such errors. */
  close: () => Promise<void>;
};

/** Machines that run several browsers at once are slow. */
export const PATIENCE = 60_000;

/** The driver's own list, which a second one replaces. */
const FEATURES_OFF_BY_DRIVER = [
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'LensOverlay',
  'MediaRouter',
  'PaintHolding',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'OptimizationHints',
  'NetworkTimeServiceQuerying',
  'AimEnabled',
  'PreconnectToSearch',
];

/** Pages of the browser's own interface, which every window would load beside the app. */
const BROWSER_PAGES = ['WebUIOmniboxAimPopup', 'WebUIOmniboxFullPopup', 'WebUIOmniboxPopup'];

/** A browser and a local exchange of their own for the journeys of one file. */
export async function sessionStart(): Promise<Session> {
  // JOURNEY_APP names a development server, which then serves the app in place of the build.
  const app = process.env.JOURNEY_APP;
  const exchange = await exchangeStart({ dist: '.cache/app', app, isTest: true });
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM_PATH,
    args: [`--disable-features=${[...FEATURES_OFF_BY_DRIVER, ...BROWSER_PAGES].join()}`],
  });
  const pageErrors: Error[] = [];
  return {
    browser,
    exchange,
    control: controlMake(exchange.url),
    pageErrors,
    close: async () => {
      await browser.close();
      await exchange.close();
      // A cause comes after what it led to.
      if (pageErrors.length > 0) throw pageErrors.at(-1);
    },
  };
}

/** A phone with the app open. */
export async function phoneOpen(session: Session, path = '/'): Promise<Page> {
  const context: BrowserContext = await session.browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    // Passkeys need a host name.
    baseURL: session.exchange.url.replace('127.0.0.1', 'localhost'),
    // Otherwise the app begins with the screen that asks for them.
    permissions: ['notifications'],
    // It would keep all files of the app on each of these phones.
    serviceWorkers: 'block',
  });
  context.setDefaultTimeout(PATIENCE);
  const page = await context.newPage();
  page.on('pageerror', (error) => session.pageErrors.push(error));
  // React names one that it has recovered from only as a cause.
  await page.addInitScript(() =>
    addEventListener('error', ({ error }) => error?.cause && reportError(error.cause)),
  );
  await page.goto(path);
  return page;
}

/** The same, signed in: as the demo account, or as the one with this e-mail. */
export async function phoneSignedIn(session: Session, path = '/', email?: string): Promise<Page> {
  const page = await phoneOpen(session, 'about:blank');
  const answer = await page.request.post('/__control/sign-in', { data: { email } });
  if (!answer.ok()) throw new Error(`There is no account ${email}`);
  await page.goto(path);
  return page;
}

/** Until nothing waits any more that has just come. */
export async function touchesWait(page: Page): Promise<void> {
  await page.waitForFunction(() => !document.querySelector('[data-touch-pause]'));
}

/** Taps a place, whatever lies there, as soon as nothing that has just come holds touches back. */
export async function placeTap(page: Page, x: number, y: number): Promise<void> {
  await touchesWait(page);
  await page.touchscreen.tap(x, y);
}

/** Presses something in a page inside the app; the driver doesn't see that its frame still waits. */
export async function framePress(target: Locator): Promise<void> {
  await target.waitFor();
  await touchesWait(target.page());
  await target.click();
}
