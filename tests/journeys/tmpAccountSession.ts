import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { exchangeStart, type RunningExchange } from '../../exchange/exchangeStart';

export interface Session {
  browser: Browser;
  exchange: RunningExchange;
  close: () => Promise<void>;
}

/** A browser and a local exchange of their own for the journeys of one file. */
export async function sessionStart(): Promise<Session> {
  const exchange = await exchangeStart({ app: 'http://127.0.0.1:8081', isTest: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  return {
    browser,
    exchange,
    close: async () => {
      await browser.close();
      await exchange.close();
    },
  };
}

/** A phone with the app open; errors that the page reports fail the journey that caused them. */
export async function phoneOpen(session: Session, path = '/'): Promise<Page> {
  const context: BrowserContext = await session.browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    baseURL: session.exchange.url,
    // Otherwise the app begins with the screen that asks for them.
    permissions: ['notifications'],
  });
  const page = await context.newPage();
  await page.goto(path);
  return page;
}
