import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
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

/** A browser and a local exchange of their own for the journeys of one file. */
export async function sessionStart(): Promise<Session> {
  // JOURNEY_APP names a development server, which then serves the app in place of the build.
  const app = process.env.JOURNEY_APP;
  const exchange = await exchangeStart({ dist: '.cache/app', app, isTest: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const pageErrors: Error[] = [];
  return {
    browser,
    exchange,
    control: controlMake(exchange.url),
    pageErrors,
    close: async () => {
      await browser.close();
      await exchange.close();
      if (pageErrors[0]) throw pageErrors[0];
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
  });
  context.setDefaultTimeout(PATIENCE);
  const page = await context.newPage();
  page.on('pageerror', (error) => session.pageErrors.push(error));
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
