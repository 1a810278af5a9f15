import { setTimeout as wait } from 'node:timers/promises';
import type { Request, Response } from 'playwright-core';
import type { Decimal } from '../../exchange/engine/decimal';
import { brokenLineOpen } from '../journeys/brokenLine';
import { phoneSignedIn } from '../journeys/session';
import type { Sight } from '../tour/inPage';
import { IN_PAGE } from '../tour/Phone';
import { type Road, type Step, shown, type Walker } from './Road';

/** How a button is pressed. */
export type Way = {
  /** Milliseconds until a second tap at the same place. */
  gap?: number;
  /** How many times slower the phone's processor is. */
  slow: number;
  /** The exchange does what is asked, but the connection ends before it answers request 1, 2 … */
  loses?: number;
  /** Whatever the phone sends after that is lost, too; else the browser's own repeat is answered. */
  isDead?: boolean;
  /** That request never reaches the exchange: a web page answers it, as if all were well. */
  isPage?: boolean;
  /** It never reaches the ledger: the exchange refuses it, as if all were well. */
  isRefused?: boolean;
  /** The exchange does whatever is asked, and answers without a word. */
  isBare?: boolean;
  /** From the road's beginning on, sockets open and then say nothing. */
  isMute?: boolean;
  /** Right before it another account of the customer is entered, beside the app, and nobody tells. */
  isSwitched?: boolean;
};

export type Outcome = {
  /** The screens and sheets that were open before, from the tabs up. */
  from: string[];
  open: string[];
  /** What can be read then, without the figures. */
  says: string[];
  /** Whether something there still loads. */
  isLoading: boolean;
  sent: string[];
  /** Those that the exchange refused. */
  refused: string[];
  /** Those to which it answered by asking for the codes or a card's terms: they did nothing. */
  asked: string[];
  /** The request whose answer was lost. */
  lost?: string;
  /** By how much balances changed, those of the account that the exchange then takes the phone for. */
  moved: Map<string, Decimal>;
  /** What toasts said. */
  told: string[];
};

/** Requests that change something for the user. */
const ACTING =
  /^(?!GET|[^?]*(capture|tracking|analytics|attribution|push|error-reports|risk\/|captcha|__control|estimat|calculat|preview|premarket|profit|convert\/quote|provider\/))/;
/** What the exchange answers when only the codes, or a card's terms, are lacking, which are asked for next. */
const ASKS_NEXT = /"errors":{"(code|passkey|totp)"|"ACC010"/;
const ID = /\/((?!v\d)\w*\d+|[\da-f-]{16,})(?=\/|$)/g;
const WALLETS = ['main', 'spot', 'margin', 'earn', 'hold', 'bots', 'kxCard'] as const;

/** What it says then. */
export const REFUSAL = 'Refused by the drill';

/** A text: a function that is handed to the page would lack the compiler's helpers. */
const OPEN_READ = `[
  ...__NAVIGATION__.getRootState().routes.map(({ name, state }) => state?.routes[state.index].name ?? name),
  ...[...document.querySelectorAll('[role=dialog][data-testid]')].map((sheet) => sheet.dataset.testid),
]`;

/** What shows the outcome as soon as it is known. */
const WAITS = /PendingModal$/;
const FIGURE = /\S*\d\S*/g;

/** Milliseconds between two looks at what a press has led to. The rest is counted in looks: a busy machine takes longer for each. */
const LOOK = 250;
/** Until everything has come that a tap leads to. */
const SETTLE = 10;
/** From the end of a loader to what it stood for. */
const ARRIVAL = 4;
/** Until what waits for a silent exchange has to say so. */
const PATIENCE = 80;

let count = 0;

/** A new user with a phone, at the beginning of a road. */
export async function walkerStart(
  session: Walker['session'],
  road: Road,
  { isMute, isSwitched }: Way,
): Promise<Walker> {
  count += 1;
  const email = `drill${count}@korvex.test`;
  const { balances, hasTotp, start } = road;
  await session.control('account-add', { email, balances, hasTotp });
  const line = await brokenLineOpen(session);
  const page = await phoneSignedIn(line.session, 'about:blank', email);
  page.context().on('close', line.close);
  await page.addInitScript(IN_PAGE);
  if (isMute) await page.routeWebSocket('**/socket/**', () => {});
  if (isSwitched) await page.routeWebSocket('**/socket/events', (socket) => socket.close());
  const walker = { email, line, page, session };
  await page.goto(typeof start === 'string' ? start : await start(walker));
  // On a busy machine the first button may be there earlier.
  await page.waitForFunction('typeof __NAVIGATION__ === "object"');
  // What a silent exchange keeps from coming costs the walk as long as that.
  if (isMute) page.setDefaultTimeout(2 * PATIENCE * LOOK);
  return walker;
}

function requestName(request: Request): string | undefined {
  const name = `${request.method()} ${new URL(request.url()).pathname}`;
  return ACTING.test(name) ? name.replace(ID, '/*') : undefined;
}

/** Another account of the customer, with the same money. */
async function otherMake({ email, session }: Walker): Promise<{ email: string; id: string }> {
  const { accounts, ledger } = session.exchange.exchange;
  const { ids } = await session.control('sub-accounts-add', { email });
  const main = accounts.byEmail(email)!;
  const other = accounts.subAccounts(main).at(-1)!;
  for (const wallet of WALLETS) {
    for (const [ticker, { available }] of ledger.wallet(main, wallet)) {
      if (available.isZero()) continue;
      const amount = available.toFixed();
      await session.control('balance', { email: other.email, wallet, ticker, amount });
    }
  }
  return { email: other.email, id: ids[0]! };
}

function balancesRead({ email, session }: Pick<Walker, 'email' | 'session'>): Map<string, Decimal> {
  const { accounts, ledger } = session.exchange.exchange;
  const account = accounts.byEmail(email)!;
  return new Map(
    WALLETS.flatMap((wallet) =>
      [...ledger.wallet(account, wallet)].flatMap(([ticker, { available, frozen }]) => [
        [`${wallet} ${ticker}`, available] as const,
        [`${wallet} ${ticker} on hold`, frozen] as const,
      ]),
    ),
  );
}

/** From now on answers come in the given way. Gives the list of those requests, which grows. */
async function answersMeddle({ line, page }: Walker, way: Way): Promise<string[]> {
  const { isBare, isDead, isPage, isRefused, loses } = way;
  const lost: string[] = [];
  if (isBare) {
    await page.route('**/*', async (route, request) => {
      const name = requestName(request);
      if (!name) return route.fallback();
      const response = await route.fetch();
      if (!response.ok()) return route.fulfill({ response });
      lost.push(name);
      return route.fulfill({ response, body: '' });
    });
  } else if (loses && (isPage || isRefused)) {
    let left = loses;
    await page.route('**/*', (route, request) => {
      const name = requestName(request);
      if (!name || --left !== 0) return route.fallback();
      lost.push(name);
      return isRefused
        ? route.fulfill({ json: { success: false, message: REFUSAL, data: null } })
        : route.fulfill({ contentType: 'text/html', body: '<!doctype html><p>Welcome</p>' });
    });
  } else if (loses) {
    return line.lose(ACTING, { after: loses - 1, times: isDead ? Infinity : 1 });
  }
  return lost;
}

/** Presses a step's button in the given way, and tells how that ended. */
export async function press(walker: Walker, step: Step, way: Way): Promise<Outcome> {
  const { line, page } = walker;
  await step.before?.(walker);
  for (const [field, text] of Object.entries(step.type ?? {})) await shown(page, field).fill(text);
  // The phone's wallet opens beside the app.
  const front = page.context().pages().at(-1)!;
  const button = shown(front, step.press);
  await button.click({ trial: true });
  const { x, y, width, height } = (await button.boundingBox())!;
  const tap = async () => {
    if (!front.isClosed()) await front.touchscreen.tap(x + width / 2, y + height / 2);
  };
  /** Where everything is slow, the button may still have moved. */
  const tapOnce = () =>
    button.tap(way.isSwitched ? { timeout: 2 * SETTLE * LOOK } : {}).catch((error) => {
      // What has left with its account can't be pressed.
      if (!front.isClosed() && !way.isSwitched) throw error;
    });

  const sent: string[] = [];
  const onRequest = (request: Request) => {
    const name = requestName(request);
    if (name) sent.push(name);
  };
  const refused: string[] = [];
  const asked: string[] = [];
  const onResponse = async (response: Response) => {
    const name = requestName(response.request());
    if (!name || response.ok()) return;
    const asksNext = ASKS_NEXT.test(await response.text());
    (asksNext ? asked : refused).push(name);
  };
  page.on('request', onRequest).on('response', onResponse);
  const lost = await answersMeddle(walker, way);
  const processor = await page.context().newCDPSession(page);
  await processor.send('Emulation.setCPUThrottlingRate', { rate: way.slow });

  const from = await page.evaluate<string[]>(OPEN_READ);
  const other = way.isSwitched ? await otherMake(walker) : undefined;
  const owner = other ? { email: other.email, session: walker.session } : walker;
  const before = balancesRead(owner);
  const told = new Set<string>();
  if (other) await page.request.post(`/v2/sub-account/${other.id}/switch`);
  await (way.gap ? Promise.all([tap(), wait(way.gap).then(tap)]) : tapOnce());
  let sight: Sight;
  let end = SETTLE * (way.slow > 1 ? 2 : 1);
  for (let looks = 1; ; looks += 1) {
    await wait(LOOK);
    for (const text of await page.getByTestId(/^Toast\//).allInnerTexts()) {
      told.add(text.replace(/\s+/g, ' '));
    }
    sight = await page.evaluate<Sight>('__tour.sightTake()');
    const isComing = sight.isLoading || sight.marks.some((mark) => WAITS.test(mark));
    if (isComing) end = Math.max(end, Math.min(looks + ARRIVAL, PATIENCE));
    if (looks >= end) break;
  }
  await processor.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await processor.detach();
  page.off('request', onRequest).off('response', onResponse);
  await page.unroute('**/*');
  line.mend();

  await step.after?.(walker);
  const after = balancesRead(owner);
  const moved = new Map(
    [...after]
      .map(([place, amount]) => [place, amount.minus(before.get(place) ?? 0)] as const)
      .filter(([, change]) => !change.isZero()),
  );
  const open = await page.evaluate<string[]>(OPEN_READ);
  return {
    from,
    open,
    says: sight.texts.map((text) => text.replace(FIGURE, '#')),
    isLoading: sight.isLoading,
    sent,
    refused,
    asked,
    lost: lost[0]?.replace(ID, '/*'),
    moved,
    told: [...told],
  };
}

/** Presses a step's button if it can be pressed now. */
export async function pressOffered(
  walker: Walker,
  step: Step,
  way: Way,
): Promise<Outcome | undefined> {
  const button = shown(walker.page, step.press);
  const isOffered =
    (await button.isVisible()) &&
    (await button.click({ trial: true, timeout: SETTLE * LOOK }).then(
      () => true,
      () => false,
    ));
  return isOffered ? press(walker, step, way) : undefined;
}

/** Presses what is offered after a step, if need be a screen back: its button again, or another try. */
export async function pressNext(
  walker: Walker,
  { press: own }: Step,
  way: Way,
): Promise<Outcome | undefined> {
  for (const isBack of [false, true]) {
    if (isBack) await walker.page.evaluate('history.back()');
    if (isBack) await wait(SETTLE * LOOK);
    for (const path of [own, '*Retry']) {
      const outcome = await pressOffered(walker, { press: path }, way);
      if (outcome) return outcome;
    }
  }
}
