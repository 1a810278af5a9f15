import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import {
  type Browser,
  type BrowserContext,
  type CDPSession,
  chromium,
  type ElementHandle,
  type Locator,
  type Page,
  type Route,
} from 'playwright-core';
import { type Control, controlMake } from '../../exchange/controlClient';
import { exchangeStart, type RunningExchange } from '../../exchange/exchangeStart';
import type { Description } from '../../exchange/server/stranger';

export type Session = {
  browser: Browser;
  exchange: RunningExchange;
  /** Whether its phones show movement as most users see it. */
  isMoving: boolean;
  /** Whether its phones keep to the policy of the app's pages. */
  hasPolicy: boolean;
  /** Whether its exchange knows no more of the app than the app's own description says. */
  isForeign: boolean;
  /** Decides what happens next: `control('clock', { advance: DAY })`. */
  control: Control;
  /** What went wrong in the pages without anybody catching it. */
  pageErrors: Error[];
  /** Fails when there were such errors. */
  close: () => Promise<void>;
};

let described: Description | undefined;

/** Made anew from the app's source, which takes some seconds. */
function exchangeDescribe(): Description {
  if (!described) execFileSync('npx', ['tsx', 'scripts/exchangeDescribe.ts']);
  described ??= JSON.parse(readFileSync('.cache/exchange.json', 'utf8')) as Description;
  return described;
}

/** They tell what keeps a page from answering, if they were there before. */
const debuggers = new WeakMap<Page, CDPSession>();

/** Machines that run several browsers at once are slow. */
export const PATIENCE = 120_000;

/**
 * A browser and a local exchange of their own for the journeys of one file. What glides and fades
 * for users comes at once on their phones, unless the journeys ask for movement: drawing it takes a
 * third of the processor's time.
 */
export async function sessionStart({
  isMoving = false,
  hasPolicy = false,
  isForeign = false,
  executablePath = process.env.CHROMIUM_PATH,
} = {}): Promise<Session> {
  const browser = await chromium.launch({ executablePath });
  // Whoever reports a failure looks there.
  Object.assign(globalThis, { journeyBrowser: browser, journeyDebuggers: debuggers });
  // JOURNEY_APP names a development server, which then serves the app in place of the build.
  const app = process.env.JOURNEY_APP;
  const stranger = isForeign ? exchangeDescribe() : undefined;
  const exchange = await exchangeStart({ dist: '.cache/app', app, isTest: true, stranger });
  const pageErrors: Error[] = [];
  return {
    browser,
    exchange,
    isMoving,
    hasPolicy,
    isForeign,
    control: controlMake(exchange.url),
    pageErrors,
    close: async () => {
      await Promise.all(browser.contexts().map((phone) => phone.close()));
      await browser.close();
      await exchange.close();
      // A cause comes after what it led to.
      if (pageErrors.length > 0) throw pageErrors.at(-1);
    },
  };
}

/**
 * Requests that are held back, or altered on their way, end with their phone: what fails from then on
 * is no fault.
 */
async function untilClosed(phone: BrowserContext, handle: () => unknown): Promise<void> {
  try {
    await handle();
  } catch (error) {
    if (!phone.isClosed()) throw error;
  }
}

/** `isReachable`: with the app's worker, which takes push messages. */
async function phoneMake(
  { browser, exchange, hasPolicy, isMoving }: Session,
  { isComputer = false, isReachable = false } = {},
): Promise<BrowserContext> {
  const phone = await browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: !isComputer,
    isMobile: !isComputer,
    reducedMotion: isMoving ? 'no-preference' : 'reduce',
    // Passkeys need a host name.
    baseURL: exchange.url.replace('127.0.0.1', 'localhost'),
    // It keeps all files of the app.
    serviceWorkers: isReachable ? 'allow' : 'block',
    permissions: isReachable ? ['notifications'] : [],
    // The driver waits by evaluating texts in the page, which the app's policy forbids.
    bypassCSP: !hasPolicy,
  });
  phone.setDefaultTimeout(PATIENCE);
  phone.on('page', (page) => {
    const route = page.route.bind(page);
    page.route = (url, handler, options) =>
      route(url, (held, request) => untilClosed(phone, () => handler(held, request)), options);
  });
  await phone.addInitScript(() => {
    // Otherwise the app begins with the screen that asks for them.
    Object.defineProperty(Notification, 'permission', { value: 'granted' });
    // React names one that it has recovered from only as a cause.
    addEventListener('error', ({ error }) => error?.cause && reportError(error.cause));
  });
  return phone;
}

async function appOpen(session: Session, phone: BrowserContext, path: string): Promise<Page> {
  const page = await phone.newPage();
  page.on('pageerror', (error) => session.pageErrors.push(error));
  const tools = await phone.newCDPSession(page);
  await tools.send('Debugger.enable');
  debuggers.set(page, tools);
  await page.goto(path);
  return page;
}

/** A phone with the app open. */
export async function phoneOpen(session: Session, path = '/'): Promise<Page> {
  return appOpen(session, await phoneMake(session), path);
}

async function signedInOpen(
  session: Session,
  phone: BrowserContext,
  path: string,
  email?: string,
): Promise<Page> {
  const answer = await phone.request.post('/__control/sign-in', { data: { email } });
  if (!answer.ok()) throw new Error(`There is no account ${email}`);
  return appOpen(session, phone, path);
}

/** The same, signed in: as the demo account, or as the one with this e-mail. */
export async function phoneSignedIn(session: Session, path = '/', email?: string): Promise<Page> {
  return signedInOpen(session, await phoneMake(session), path, email);
}

/** A computer's window of the same size, with a mouse and keys alone. */
export async function computerSignedIn(session: Session, path: string): Promise<Page> {
  return signedInOpen(session, await phoneMake(session, { isComputer: true }), path);
}

/** The demo account's phone, once push messages can reach it. */
export async function phoneReachable(session: Session): Promise<Page> {
  const phone = await phoneMake(session, { isReachable: true });
  await phone.request.post('/__control/sign-in', { data: {} });
  const known = phone.waitForEvent('request', (it) => 'notification-token' in it.headers());
  const page = await appOpen(session, phone, '/');
  await known;
  return page;
}

/** Lets a request through, and answers with what `alter` makes of the exchange's text. */
export async function answerAlter(route: Route, alter: (text: string) => string): Promise<void> {
  const response = await route.fetch();
  await route.fulfill({ response, body: alter(await response.text()) });
}

/** Taps a push message's notification while the app runs. */
export async function notificationTap(page: Page, data: Record<string, string>): Promise<void> {
  await page.evaluate(
    (message) => {
      const tap = { data: { type: 'notificationTap', message } };
      navigator.serviceWorker.dispatchEvent(new MessageEvent('message', tap));
    },
    { data },
  );
}

/** Stops time for a page's app, which has it from `page.clock`. */
export async function clockStop(page: Page): Promise<void> {
  const stop = async () => page.clock.pauseAt((await page.evaluate(() => Date.now())) + 500);
  // On a busy machine that moment may be over. Time stands still then, too, and the next one is to come.
  await stop().catch(stop);
}

/** Until nothing waits any more that has just come or moved. */
export async function touchesWait(page: Page): Promise<void> {
  await page.waitForFunction(
    () => !document.querySelector('[data-touch-pause],[data-touch-moved]'),
  );
}

export type Point = { x: number; y: number };
/** In the window, and what a press there reaches if that isn't what was meant, or takes none. */
type Place = Point & { otherwise?: string };

async function placeLook(element: ElementHandle, at?: Point): Promise<Place> {
  const place = await element.evaluate((node, point) => {
    const { height, left, top, width } = (node as Element).getBoundingClientRect();
    const x = left + (point?.x ?? width / 2);
    const y = top + (point?.y ?? height / 2);
    const front = document.elementFromPoint(x, y);
    if (node.contains(front) && !front!.closest(':disabled,[aria-disabled=true]')) return { x, y };
    const otherwise = front ? (front.cloneNode() as Element).outerHTML : 'nothing in the window';
    return { x, y, otherwise };
  }, at);
  const frame = await element.ownerFrame();
  if (place.otherwise || !frame?.parentFrame()) return place;
  // Over a page inside the app may lie a sheet that still waits, or what is shown while it loads.
  return placeLook(await frame.frameElement(), place);
}

/**
 * Waits until something rests and a press reaches it, and tells where: its middle, unless a point of it
 * is given. What holds presses back lets them fall on what lies beneath.
 */
export async function placeAwait(target: Locator, at?: Point): Promise<Point> {
  let last: Point | undefined;
  for (const end = Date.now() + PATIENCE; ; await wait(50)) {
    const element = (await target.elementHandle())!;
    const { otherwise, ...place } = await placeLook(element, at).catch(
      // A page inside the app may leave meanwhile.
      ({ message }: Error): Place => ({ x: 0, y: 0, otherwise: message }),
    );
    if (!otherwise && place.x === last?.x && place.y === last.y) return place;
    if (Date.now() > end) {
      throw new Error(`No press reaches ${target}, but ${otherwise ?? 'it never rests'}`);
    }
    last = place;
  }
}

/** Taps a point of something as it lies there: the driver's own taps may scroll it. */
export async function placeTap(target: Locator, at?: Point): Promise<void> {
  const { x, y } = await placeAwait(target, at);
  // biome-ignore lint/plugin: the one that waits
  await target.page().touchscreen.tap(x, y);
}

/** Holds the mouse's button down on something while `work` is done, which may drag it away. */
export async function placeHold(
  target: Locator,
  work: (from: Point) => Promise<unknown>,
  at?: Point,
): Promise<void> {
  await target.scrollIntoViewIfNeeded();
  const place = await placeAwait(target, at);
  const { mouse } = target.page();
  await mouse.move(place.x, place.y);
  // biome-ignore lint/plugin: the one that waits
  await mouse.down();
  await work(place);
  await mouse.up();
}

/**
 * Presses something in a page inside the app. The driver doesn't look for what lies over that page where
 * a sheet or a screen has moved in.
 */
export async function framePress(target: Locator): Promise<void> {
  await target.scrollIntoViewIfNeeded();
  await placeAwait(target);
  await target.click();
}
