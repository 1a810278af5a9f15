// Finds screens that stand still. Opens each, lets things happen to its account, and compares what
// it then says with the same screen opened afresh on another phone.
import { setTimeout as wait } from 'node:timers/promises';
import type { Session } from '../journeys/session';
import { Phone } from './Phone';
import { type PlannedStop, planMake } from './plan';
import type { Lookup } from './Stop';
import { accountsMake, lookupMake, paramsFind, stopName } from './tour';

/** Screens that are followed at the same time. */
const TOGETHER = 4;
const MINUTE = 60_000;
/** A screen counts as still when it says something old for so long: some are read once a minute. */
const PATIENCE = 75_000;
const LOOK = 1000;
/** What counts down or up differs between any two looks. */
const TICKS = /\d:\d\d|^\d+ s$|\b(left|ago|now)\b/i;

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
  const queue = planMake(pattern).stops;
  const screenCount = queue.length;
  let behind = 0;

  // Prices stand still, so that a figure differs only where it is old.
  for (const { ticker } of running.exchange.currencies) {
    const price = running.exchange.markets.rate(ticker);
    if (Number(price) > 0) await control('price', { ticker, price: String(price) });
  }

  await accountsMake(session, queue);

  async function screenFollow(stop: PlannedStop): Promise<string> {
    const params = await paramsFind(session, stop);
    const phoneStart = async () => {
      const phone = await Phone.start(session, stop, {});
      await phone.open(stop.route, params);
      await phone.inspect(PATIENCE);
      return phone;
    };
    const open = await phoneStart();
    const lookup = await lookupMake(session, stop);
    await moneyMoves(lookup);
    await stop.later?.(lookup, params);
    await control('clock', { advance: 2 * MINUTE });
    const fresh = await phoneStart();
    const found = await difference(open, fresh);
    await Promise.all([open.close(), fresh.close()]);
    return found;
  }

  async function work(): Promise<void> {
    for (let stop = queue.shift(); stop; stop = queue.shift()) {
      const found = await screenFollow(stop).catch(String);
      if (!found || stop.expected?.test(found)) continue;
      behind += 1;
      console.log(`${stopName(stop)}: ${found}`);
    }
  }

  await Promise.all(Array.from({ length: TOGETHER }, work));
  return { behind, screenCount };
}
