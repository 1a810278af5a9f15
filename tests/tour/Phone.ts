import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { buildSync } from 'esbuild';
import type { Page, Request, Response } from 'playwright-core';
import { NO_ENDPOINT_HEADER } from '../../exchange/exchangeStart';
import { phoneOpen, type Session } from '../journeys/session';
import type * as InPage from './inPage';
import type { Sight } from './inPage';

declare const __tour: typeof InPage;

export type Looks = {
  isDark?: boolean;
  /** Once the app has started, the exchange fails everything that a screen reads. */
  isFailing?: boolean;
  /** Once the app has started, a record of each list that a screen reads lacks most of its fields. */
  /** The language, such as "uk". */
  locale?: string;
  size?: { width: number; height: number };
  /** The text size that the user chose in the browser, in percent. */
  text?: number;
};

/** `email` is `null` for a guest, and absent for the demo account. */
export type Holder = { email?: string | null; start?: string };

/** Compiled apart: a function that is handed to the page would lack the test compiler's helpers. */
export const IN_PAGE = buildSync({
  entryPoints: [join(__dirname, 'inPage.ts')],
  bundle: true,
  format: 'iife',
  globalName: 'tour',
  footer: { js: 'window.__tour = tour;' },
  write: false,
}).outputFiles[0]!.text;

/** In a build the file of all texts follows the start, and would hide a text that its screen lacks. */
function allTextsId(): string {
  const names: Record<string, string> = JSON.parse(readFileSync('.cache/modules.json', 'utf8'));
  return Object.keys(names).find((id) => names[id] === '.cache/texts/en.json')!;
}

const POLL = 80;
const SHEETS_MOST = 5;
/** Milliseconds until a sheet that was closed is gone. */
const SHEET_LEAVES = 500;
/** A screen is complete when it has waited for nothing this many times in a row. */
const CALM_POLLS = 4;
/**
 * A failed read is tried again after one second, and after two more. A screen without a name may not have
 * been drawn yet: while its code comes, it is empty for a moment.
 */
const CALM_POLLS_UNSURE = 28;

/** A dotted word that is neither a host nor a file. */
const KEY =
  /(?<!\S)[a-z][\w-]*(\.[\w-]+)*\.(?!(com|csv|example|io|jpg|net|org|pdf|png|test|xlsx)\b)[a-zA-Z][\w-]+(?!\S)/;
const NO_VALUE = /NaN|\bundefined\b|\[object |\{\{|Invalid Date/;

const RETRY = 'Retry';
const FAILED_STATES = new Map([
  ['RouterError', 'the app’s error boundary'],
  ['NavigationErrorState', 'the error boundary'],
  ['NotFound', '"Page not found"'],
  ['WebViewError', 'a web page that failed'],
  [RETRY, 'a load that failed'],
]);

function sightFaults({ marks, texts }: Sight, failedReads: string[]): string[] {
  const state = [...FAILED_STATES].find(
    ([mark]) => marks.includes(mark) && !(mark === RETRY && failedReads.length > 0),
  );
  const isSilent =
    failedReads.length > 0 &&
    !marks.some((mark) => mark.endsWith(RETRY) || mark.startsWith('Toast/'));
  return [
    ...(isSilent ? [`doesn't tell that it failed: ${failedReads.join(', ')}`] : []),
    ...(state ? [`shows ${state[1]}`] : []),
    ...texts.filter((text) => KEY.test(text)).map((text) => `shows a key: "${text}"`),
    ...texts.filter((text) => NO_VALUE.test(text)).map((text) => `shows "${text}"`),
  ];
}

function requestName(request: Request): string {
  return `${request.method()} ${new URL(request.url()).pathname}`;
}

function responseFault(response: Response): string | undefined {
  const request = response.request();
  const headers = response.headers();
  // Outside the services' addresses, what nobody answers gets the app's own page.
  const isAppPage =
    ['fetch', 'xhr'].includes(request.resourceType()) && headers['content-type']?.includes('html');
  if (NO_ENDPOINT_HEADER in headers && (response.status() === 404 || isAppPage)) {
    return `no endpoint for ${requestName(request)}`;
  }
  return response.status() >= 500 ? `${response.status()} for ${requestName(request)}` : undefined;
}

/** A running app that opens screen after screen, and tells what is wrong with each. */
export class Phone {
  /** A sheet or a toast is left, or the app has crashed: the next screen needs another phone. */
  isSpent = false;
  private faults: string[] = [];
  private failedReads = new Set<string>();
  private errorLogged = '';
  private readonly pending = new Set<Request>();

  private constructor(
    readonly page: Page,
    private readonly looks: Looks,
  ) {
    page.on('pageerror', ({ message }) => this.faults.push(`page error: ${message}`));
    page.on('console', (message) => {
      if (/^\w*Error\b/.test(message.text())) this.errorLogged = message.text().split('\n')[0]!;
      if (message.text().startsWith('No text has come')) this.faults.push(message.text());
    });
    page.on('request', (request) => this.pending.add(request));
    page.on('requestfailed', (request) => this.pending.delete(request));
    page.on('response', (response) => {
      this.pending.delete(response.request());
      const fault = responseFault(response);
      if (fault && !this.looks.isFailing) this.faults.push(fault);
    });
    page.on('websocket', (socket) =>
      socket.on('framereceived', ({ payload }) => {
        if (payload.includes('Method not found')) this.faults.push(`no socket method: ${payload}`);
      }),
    );
  }

  static async start(session: Session, { email, start = '/' }: Holder, looks: Looks) {
    const { isDark, locale, size, text } = looks;
    // Page errors are told with their screen, not at the session's end.
    const page = await phoneOpen({ ...session, pageErrors: [] }, 'about:blank');
    const phone = new Phone(page, looks);
    await page.emulateMedia({ colorScheme: isDark ? 'dark' : 'light' });
    if (size) await page.setViewportSize(size);
    if (email !== null) {
      const answer = await page.request.post('/__control/sign-in', { data: { email } });
      if (!answer.ok()) throw new Error(`There is no account ${email}`);
    }
    if (locale) {
      await page.addInitScript(
        (languages) => {
          Object.defineProperty(navigator, 'languages', { value: languages });
        },
        [locale],
      );
    }
    if (text) {
      await page.addInitScript((percent) => {
        const sheet = new CSSStyleSheet();
        sheet.replaceSync(`html { text-size-adjust: ${percent}% !important; }`);
        document.adoptedStyleSheets = [sheet];
      }, text);
    }
    await page.addInitScript(IN_PAGE);
    if (!process.env.JOURNEY_APP)
      await page.addInitScript(`__tour.moduleWithhold('${allTextsId()}')`);
    await page.goto(start);
    await page
      .waitForFunction(() => __tour.isReady())
      .catch(() => {
        throw new Error(`The app doesn't start. ${phone.faults.join('; ')}`);
      });
    return phone;
  }

  /** From now on. What the app read at its start it keeps. */
  async readsFail(): Promise<void> {
    await this.page.route('**/*', (route, request) => {
      const isRead =
        ['fetch', 'xhr'].includes(request.resourceType()) && request.method() === 'GET';
      if (!isRead || /\.\w+$/.test(new URL(request.url()).pathname)) return route.fallback();
      this.failedReads.add(requestName(request));
      return route.fulfill({ status: 500, json: { message: 'Internal error' } });
    });
  }

  routes(): Promise<string[]> {
    return this.page.evaluate('__tour.routesRegistered()');
  }

  open(route: string, params: unknown): Promise<void> {
    return this.page.evaluate(`__tour.routeOpen('${route}', ${JSON.stringify(params)})`);
  }

  /** Waits until the screen is complete, and gives what went wrong since the last time. */
  async inspect(patience: number): Promise<string[]> {
    const end = Date.now() + patience;
    let calm = 0;
    let sight: Sight;
    do {
      await wait(POLL);
      sight = await this.page.evaluate<Sight>('__tour.sightTake()');
      calm = sight.isLoading || this.pending.size > 0 ? 0 : calm + 1;
    } while (
      calm < (this.failedReads.size > 0 || !sight.isNamed ? CALM_POLLS_UNSURE : CALM_POLLS) &&
      (calm > 0 || Date.now() < end)
    );

    const faults = [...this.faults, ...sightFaults(sight, [...this.failedReads])];
    if (this.looks.isFailing) this.failedReads.clear();
    if (calm === 0) {
      if (sight.isLoading) faults.push('a loader never ends');
      faults.push(...[...this.pending].map((request) => `no answer to ${requestName(request)}`));
    }
    if (faults.length > 0 && this.errorLogged) faults.push(`logged ${this.errorLogged}`);
    this.isSpent =
      sight.hasDialog || sight.marks.some((mark) => /^(RouterError$|Toast\/)/.test(mark));
    this.faults = [];
    this.errorLogged = '';
    this.pending.clear();
    return [...new Set(faults)];
  }

  /** What the screen in front says. An introduction or a sheet that has come over it is closed. */
  async texts(): Promise<string[]> {
    for (let sheets = 0; ; sheets += 1) {
      const { hasDialog, texts } = await this.page.evaluate<Sight>('__tour.sightTake()');
      if (!hasDialog || sheets === SHEETS_MOST) return texts;
      await this.page.keyboard.press('Escape');
      await wait(SHEET_LEAVES);
    }
  }

  /** What can't be read in full, or used without eyes or a touch. */
  async pageFaults(): Promise<string[]> {
    await this.page.evaluate('__tour.frameAwait()');
    return this.page.evaluate(
      'Promise.all([__tour.figureFaults(), __tour.accessFaults()]).then((faults) => faults.flat())',
    );
  }

  close(): Promise<void> {
    return this.page.context().close();
  }
}
