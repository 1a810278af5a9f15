import { setTimeout as wait } from 'node:timers/promises';
import type { Request } from 'playwright-core';
import { phoneSignedIn } from '../journeys/session';
import { type Road, type Step, shown, type Walker } from './Road';

/** How a button is pressed. */
export type Way = {
  /** Milliseconds until a second tap at the same place. */
  gap?: number;
  /** How many times slower the phone's processor is. */
  slow: number;
  /** The exchange does what is asked, but its answer to the first, second … request never comes. */
  loses?: number;
  /** That request never reaches the exchange: a web page answers it, as if all were well. */
  isPage?: boolean;
};

export type Outcome = {
  /** The screens and sheets that were open before, from the tabs up. */
  from: string[];
  open: string[];
  /** What can be read then, without the figures. */
  says: string;
  sent: string[];
  /** The request whose answer was lost. */
  lost?: string;
  /** The balances that changed. */
  moved: string[];
  /** What toasts said. */
  told: string[];
};

/** These change nothing for the user. */
const QUIET =
  /capture|tracking|analytics|attribution|push|error-reports|risk\/|captcha|__control|estimat|calculat|preview|premarket|profit|quote/;
const ID = /\/((?!v\d)\w?\d+|[\da-f-]{16,})(?=\/|$)/g;
const WALLETS = ['main', 'spot', 'margin', 'earn', 'hold', 'bots', 'kxCard'] as const;

/** A text: a function that is handed to the page would lack the compiler's helpers. */
const OPEN_READ = `[
  ...__NAVIGATION__.getRootState().routes.map(({ name, state }) => state?.routes[state.index].name ?? name),
  ...[...document.querySelectorAll('[role=dialog][data-testid]')].map((sheet) => sheet.dataset.testid),
]`;

const SAYS_READ = String.raw`document.body.innerText.replace(/\S*\d\S*/g, '#')`;

/** Until everything has come that a tap leads to. */
const SETTLE = 2500;

let count = 0;

/** A new user with a phone, at the beginning of a road. */
export async function walkerStart(session: Walker['session'], road: Road): Promise<Walker> {
  count += 1;
  const email = `drill${count}@korvex.test`;
  const { balances, hasTotp, start } = road;
  await session.control('account-add', { email, balances, hasTotp });
  const page = await phoneSignedIn(session, 'about:blank', email);
  const walker = { email, page, session };
  await page.goto(typeof start === 'string' ? start : await start(walker));
  return walker;
}

function requestName(request: Request): string | undefined {
  const { pathname } = new URL(request.url());
  if (request.method() === 'GET' || QUIET.test(pathname)) return undefined;
  return `${request.method()} ${pathname.replace(ID, '/*')}`;
}

function balancesRead({ email, session }: Walker): Map<string, string> {
  const { accounts, ledger } = session.exchange.exchange;
  const account = accounts.byEmail(email)!;
  return new Map(
    WALLETS.flatMap((wallet) =>
      [...ledger.wallet(account, wallet)].map(([ticker, { available, frozen }]) => [
        `${wallet} ${ticker}`,
        `${available.toFixed()} + ${frozen.toFixed()}`,
      ]),
    ),
  );
}

/** Presses a step's button in the given way, and tells how that ended. */
export async function press(walker: Walker, step: Step, way: Way): Promise<Outcome> {
  const { page } = walker;
  await step.before?.(walker);
  for (const [field, text] of Object.entries(step.type ?? {})) await shown(page, field).fill(text);
  const button = shown(page, step.press);
  await button.click({ trial: true });
  const { x, y, width, height } = (await button.boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);

  const sent: string[] = [];
  const onRequest = (request: Request) => {
    const name = requestName(request);
    if (name) sent.push(name);
  };
  page.on('request', onRequest);
  let lost: string | undefined;
  let left = way.loses;
  if (left) {
    await page.route('**/*', async (route, request) => {
      const name = requestName(request);
      if (!name || !left || --left > 0) return route.fallback();
      lost = name;
      if (way.isPage) {
        return route.fulfill({ contentType: 'text/html', body: '<!doctype html><p>Welcome</p>' });
      }
      await route.fetch();
      await route.abort('connectionreset');
    });
  }
  const processor = await page.context().newCDPSession(page);
  await processor.send('Emulation.setCPUThrottlingRate', { rate: way.slow });

  const from = await page.evaluate<string[]>(OPEN_READ);
  const before = balancesRead(walker);
  const told = new Set<string>();
  const { gap } = way;
  await Promise.all([tap(), gap && wait(gap).then(tap)]);
  const end = Date.now() + SETTLE * (way.slow > 1 ? 2 : 1);
  while (Date.now() < end) {
    await wait(250);
    for (const text of await page.getByTestId(/^Toast\//).allInnerTexts()) {
      told.add(text.replace(/\s+/g, ' '));
    }
  }
  await processor.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await processor.detach();
  page.off('request', onRequest);
  await page.unroute('**/*');

  const after = balancesRead(walker);
  const moved = [...after.keys()]
    .filter((key) => before.get(key) !== after.get(key))
    .map((key) => `${key} ${before.get(key) ?? 0} → ${after.get(key)}`);
  const open = await page.evaluate<string[]>(OPEN_READ);
  const says = await page.evaluate<string>(SAYS_READ);
  return { from, open, says, sent, lost, moved, told: [...told] };
}
