import { availableParallelism } from 'node:os';
import axe from 'axe-core';
import type { Page } from 'playwright-core';
import { TestBrowser } from '../../exchange/TestBrowser';
import type { Session } from '../journeys/session';
import { type Holder, type Looks, Phone } from './Phone';
import { type Plan, type PlannedStop, planMake } from './plan';
import type { Lookup } from './Stop';

type TourOptions = Looks & {
  /** Only the screens whose route or feature matches. */
  pattern?: RegExp;
  /** Milliseconds until a loader counts as endless. */
  patience?: number;
  /** Called with each screen once it is complete. */
  onScreen?: (page: Page, name: string) => Promise<void>;
};

type Visit = { stop: PlannedStop; holder: Holder; name: string };

/** Starting the app takes as long as this many visits. */
const VISITS_FOR_A_PHONE = 8;
const PHONES_MOST = Math.max(2, Math.floor(availableParallelism() / 2));

const holderKey = ({ email, start }: Holder) => JSON.stringify([email === null, email, start]);

export function stopName({ label, route }: PlannedStop): string {
  return label ? `${route} ${label}` : route;
}

/** Each stop as its account and as a guest; those that one phone can make stand together. */
function visitsOf(stops: PlannedStop[]): Visit[] {
  return stops
    .flatMap((stop): Visit[] => {
      const { email, start } = stop;
      const name = stopName(stop);
      return [
        { stop, holder: { email, start }, name },
        { stop, holder: { email: null, start }, name: `${name} guest` },
      ];
    })
    .sort((a, b) => holderKey(a.holder).localeCompare(holderKey(b.holder)));
}

/** Tells when the exchange refuses something: a stop would go on without its record. */
class StrictBrowser extends TestBrowser {
  override async ask(...asked: Parameters<TestBrowser['ask']>) {
    const answer = await super.ask(...asked);
    if (!(answer.status >= 400)) return answer;
    throw new Error(`${asked[0]} ${asked[1]}: ${JSON.stringify(answer)}`);
  }

  /** An exchange that isn't ours may not put it into `data`, where the stops look. */
  protected override open<Answer>(answer: Answer) {
    return Array.isArray(answer) ? { data: answer } : { data: answer, ...answer };
  }
}

export async function lookupMake(
  { control, exchange: { demo, exchange, url } }: Session,
  { email = demo.email }: PlannedStop,
): Promise<Lookup> {
  const me = new StrictBrowser(url);
  await me.post('/__control/sign-in', { email });
  return { account: exchange.accounts.byEmail(email)!, control, exchange, me };
}

/** One after the other: several stops may name the same new account. */
export async function accountsMake(session: Session, stops: PlannedStop[]): Promise<void> {
  for (const { balances, email } of stops) {
    if (balances && email && !session.exchange.exchange.accounts.byEmail(email)) {
      await session.control('account-add', { email, balances });
    }
  }
}

export async function paramsFind(session: Session, stop: PlannedStop): Promise<unknown> {
  const { params } = stop;
  const found =
    typeof params === 'function' ? await params(await lookupMake(session, stop)) : params;
  const { stranger } = session.exchange.exchange;
  return stranger ? stranger.ids.link(found) : found;
}

function listFaults({ declared }: Plan, registered: string[]): string[] {
  return registered
    .filter((route) => !declared.has(route))
    .map((route) => `${route}: is registered, but declared outside the groups`);
}

/** Opens the screens, several phones side by side. Gives what is wrong, a line for each finding. */
export async function tour(session: Session, options: TourOptions = {}) {
  const { onScreen, patience = 20_000, pattern } = options;
  const plan = planMake(pattern);
  const faults = new Set(plan.faults);
  const tell = (name: string, found: string[]) => {
    for (const fault of found) faults.add(`${name}: ${fault}`);
  };
  let screenCount = 0;

  await accountsMake(session, plan.stops);
  const params = new Map<PlannedStop, unknown>();
  for (const stop of plan.stops) {
    await paramsFind(session, stop).then(
      (found) => params.set(stop, found),
      (error) => tell(stop.route, [`no parameters: ${error}`]),
    );
  }

  async function inspect(phone: Phone): Promise<string[]> {
    const found = await phone.inspect(patience);
    if (options.isFailing || session.isForeign) return found;
    return [...found, ...(await phone.pageFaults())];
  }

  async function phoneStart(holder: Holder): Promise<Phone> {
    const phone = await Phone.start(session, holder, options);
    await phone.page.evaluate(axe.source);
    tell(holder.email === null ? 'Start guest' : 'Start', await inspect(phone));
    for (const fault of listFaults(plan, await phone.routes())) faults.add(fault);
    if (options.isFailing) await phone.readsFail();
    return phone;
  }

  async function visit(phone: Phone, { holder, name, stop }: Visit): Promise<void> {
    if (!(await phone.routes()).includes(stop.route)) {
      // A guest isn't offered everything.
      if (holder.email !== null) tell(name, ['is declared, but not registered']);
      return;
    }
    await phone.open(stop.route, params.get(stop));
    const found = await inspect(phone);
    tell(
      name,
      found.filter((fault) => !stop.expected?.test(fault)),
    );
    screenCount += 1;
    await onScreen?.(phone.page, name);
  }

  const queue = visitsOf([...params.keys()]);
  const taken = new Set<string>();

  /** A worker keeps to its account, then takes one that nobody has, then helps with what is left. */
  function visitTake(key: string | undefined): Visit | undefined {
    const own = queue.findIndex(({ holder }) => holderKey(holder) === key);
    const free = queue.findIndex(({ holder }) => !taken.has(holderKey(holder)));
    const index = [own, free].find((found) => found >= 0);
    if (index === undefined && queue.length < VISITS_FOR_A_PHONE) return undefined;
    const [next] = queue.splice(index ?? Math.floor(queue.length / 2), 1);
    taken.add(holderKey(next!.holder));
    return next;
  }

  async function work(): Promise<void> {
    let phone: Phone | undefined;
    let key: string | undefined;
    for (let next = visitTake(key); next; next = visitTake(key)) {
      if (!phone || phone.isSpent || key !== holderKey(next.holder)) {
        await phone?.close();
        key = holderKey(next.holder);
        phone = await phoneStart(next.holder);
      }
      await visit(phone, next);
    }
    await phone?.close();
  }

  await Promise.all(Array.from({ length: PHONES_MOST }, work));
  return { faults: [...faults].sort(), screenCount };
}
