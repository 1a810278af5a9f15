// Finds screens that stand still. Opens each, lets things happen to its account, and compares what
// it then says with the same screen opened afresh on another phone.
import { setTimeout as wait } from 'node:timers/promises';
import type { Session } from '../journeys/session';
import { Phone } from './Phone';
import { type PlannedStop, planMake } from './plan';
import type { Lookup } from './Stop';
import { holderKey, lookupMake, paramsFind, stopName } from './tour';

/** Screens that are open at the same time. */
const TOGETHER = 4;
const MINUTE = 60_000;
/** A screen counts as still when it says something old for so long. */
const PATIENCE = 40_000;
const LOOK = 1000;
/** What counts down or up differs between any two looks. */
const TICKS = /\d:\d\d|\b(left|ago|now)\b/i;

type Open = { stop: PlannedStop; params: unknown; phone: Phone };

async function screenOpen(phone: Phone, { route }: PlannedStop, params: unknown): Promise<void> {
  await phone.open(route, params);
  await phone.inspect(PATIENCE);
}

/** What may happen to anybody: money comes, and another phone trades. */
async function moneyMoves({ account: { email }, control, me }: Lookup): Promise<void> {
  await control('deposit', { email, ticker: 'USDT', amount: '37' });
  await control('balance', { email, ticker: 'BTC', amount: '0.003' });
  await control('balance', { email, wallet: 'spot', ticker: 'USDT', amount: '500' });
  await me.post('/v2/trade/spot/market', { amount: '100', market: 'ETH_USDT', side: 2 });
}

const surplus = (texts: string[], others: string[]) => {
  const left = [...others];
  return texts.filter((text) => {
    const index = left.indexOf(text);
    if (index >= 0) left.splice(index, 1);
    return index < 0 && !TICKS.test(text);
  });
};

/** Nothing once both say the same. */
async function difference(open: Phone, fresh: Phone): Promise<string> {
  const end = Date.now() + PATIENCE;
  for (;;) {
    const [old, now] = await Promise.all([open.texts(), fresh.texts()]);
    const lines = [
      ...surplus(old, now).map((text) => `\n    - ${text}`),
      ...surplus(now, old).map((text) => `\n    + ${text}`),
    ];
    if (lines.length === 0 || Date.now() > end) return lines.join('');
    await wait(LOOK);
  }
}

/** Tells of each screen, in which "-" is what only the open one says, and "+" what is new. */
export async function laterTour(session: Session, pattern: RegExp) {
  const { control, exchange: running } = session;
  let behind = 0;
  let screenCount = 0;
  const tell = ({ expected, ...stop }: PlannedStop, fault: string) => {
    if (expected?.test(fault)) return;
    behind += 1;
    console.log(`${stopName(stop)}: ${fault}`);
  };

  // Prices stand still, so that a figure differs only where it is old.
  for (const { ticker } of running.exchange.currencies) {
    const price = running.exchange.markets.rate(ticker);
    if (Number(price) > 0) await control('price', { ticker, price: String(price) });
  }

  /** All of one holder: what happens to one screen's account happens to the others', too. */
  async function screensCompare(stops: PlannedStop[]): Promise<void> {
    const opened: Open[] = [];
    const attempt = async (stop: PlannedStop, work: () => unknown) => {
      try {
        await work();
      } catch (error) {
        tell(stop, String(error));
      }
    };
    const begin = async (stop: PlannedStop) => {
      const params = await paramsFind(session, stop);
      const phone = await Phone.start(session, stop, {});
      await screenOpen(phone, stop, params);
      opened.push({ stop, params, phone });
    };
    await Promise.all(stops.map((stop) => attempt(stop, () => begin(stop))));

    const lookup = await lookupMake(session, stops[0]!);
    await moneyMoves(lookup);
    for (const { params, stop } of opened) await attempt(stop, () => stop.later?.(lookup, params));
    await control('clock', { advance: 2 * MINUTE });

    const fresh = await Phone.start(session, stops[0]!, {});
    for (const { params, phone, stop } of opened) {
      await screenOpen(fresh, stop, params);
      const found = await difference(phone, fresh);
      if (found) tell(stop, found);
      screenCount += 1;
      await phone.close();
    }
    await fresh.close();
  }

  const queue = planMake(pattern).stops;
  queue.sort((a, b) => holderKey(a).localeCompare(holderKey(b)));
  const stopsTake = () => {
    const others = queue.findIndex((stop) => holderKey(stop) !== holderKey(queue[0]!));
    return queue.splice(0, Math.min(TOGETHER, others < 0 ? queue.length : others));
  };
  const work = async () => {
    for (let stops = stopsTake(); stops.length > 0; stops = stopsTake())
      await screensCompare(stops);
  };
  await Promise.all([work(), work()]);
  return { behind, screenCount };
}
