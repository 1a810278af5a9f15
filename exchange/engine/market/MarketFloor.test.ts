/** @jest-environment node */
import { exchangeMake } from '../Exchange';
import { DayFigures } from './DayFigures';
import type { MarketFloor } from './MarketFloor';
import type { Candle, Deal } from './Tape';

const DAY = 86_400;
/**
 * Months count from zero, so this is in May. It lies 7.3 seconds into a minute, so that minute is
 * only partly known at the start.
 */
const START = Date.UTC(2026, 4, 14, 9, 41, 7, 300);

/**
 * Makes a new exchange on each call, so two floors of one market share neither book nor history.
 */
function floorOf(name: string): MarketFloor {
  const { markets } = exchangeMake({ email: 'a@b.test', password: 'Secret-1' });
  return markets.floor(markets.find(name)!);
}

/** Every deal of a range of seconds, the oldest first. */
function dealsOf({ history }: MarketFloor, from: number, to: number): Deal[] {
  // One minute more than the length needs, as a range may start within a minute: 60 seconds from
  // 9:41:07 reach into 9:42. The filter cuts off what is too much.
  const minutes = Array.from({ length: Math.ceil((to - from) / 60) + 1 }, (_, index) =>
    history.deals(Math.floor(from / 60) + index),
  );
  return minutes.flat().filter(({ at }) => at >= from * 1000 && at < to * 1000);
}

function sum(deals: Deal[]): Candle {
  const prices = deals.map(({ price }) => price);
  return {
    open: prices[0]!,
    close: prices.at(-1)!,
    high: Math.max(...prices),
    low: Math.min(...prices),
    volume: deals.reduce((total, { amount }) => total + amount, 0),
  };
}

beforeEach(() => {
  jest.useFakeTimers({ now: START });
});
afterEach(() => jest.useRealTimers());

test('candles and figures are the sum of their deals, also where somebody traded besides', () => {
  const floor = floorOf('ETH_USDT');
  floor.trade({ price: 500_000, amount: 7, isBuy: true });
  jest.advanceTimersByTime(200_000);
  floor.trade({ price: 300_000, amount: 9, isBuy: false });
  jest.advanceTimersByTime(100_000);
  floor.advance();

  const now = Math.floor(Date.now() / 1000);
  const today = Math.floor(now / DAY) * DAY;
  // It is 9:46:07 by now. Three of these ranges end in the future and hold only the deals so far;
  // the last, from 9:45:37, starts within a minute and is cut from single deals.
  for (const [from, length] of [
    [today - DAY, DAY],
    [today, DAY],
    [Math.floor(now / 3600) * 3600, 3600],
    [today - 4 * 3600, 4 * 3600],
    [Math.floor(now / 300) * 300, 300],
    [now - 30, 10],
  ] as const) {
    expect(floor.history.range(from, from + length)).toEqual(
      sum(dealsOf(floor, from, from + length)),
    );
  }

  // The running minute and 1439 before it make a day. `now` is rounded down, so the extra second
  // lets in deals of the second under way.
  const deals = dealsOf(floor, (Math.floor(now / 60) - 1439) * 60, now + 1);
  const money = deals.reduce((all, { price, amount }) => all + BigInt(price * amount), 0n);
  const figures = new DayFigures(floor);
  expect(figures.read()).toEqual({ ...sum(deals), money });
  expect(figures.read()).toMatchObject({ high: 500_000, low: 300_000 });
  jest.advanceTimersByTime(3_600_000);
  expect(figures.read()).toEqual(new DayFigures(floor).read());
});

test('a market that nobody watched has seen the same deals as one that was watched', () => {
  const watched = floorOf('BTC_PERP');
  const alone = floorOf('BTC_PERP');
  const heard: Deal[] = [];
  watched.dealt.listen((deals) => heard.push(...deals));
  // Steps of 250 ms outlast `QUOTES_FRESH`, so the makers' offers are renewed each time.
  for (let step = 0; step < 600; step += 1) {
    jest.advanceTimersByTime(250);
    watched.advance();
    const book = watched.quoted();
    expect(book.best(true, undefined)).toBeLessThan(book.best(false, undefined)!);
  }
  // The listener came at `START`; earlier deals, which `latest` also returns, were never told.
  const past = alone.latest(100).filter(({ at }) => at > START);
  expect(past.length).toBeGreaterThan(10);
  expect(heard.slice(-past.length).reverse()).toEqual(past);
  expect(watched.latest(100)).toEqual(alone.latest(100));
  // Equal only if the ids rise and none occurs twice.
  expect(heard.map(({ id }) => id)).toEqual(
    [...new Set(heard.map(({ id }) => id))].sort((a, b) => a - b),
  );
});

test('a user’s order is reached by the market in parts, and holds the price until it is taken', () => {
  const floor = floorOf('BTC_USDT');
  const [last] = floor.latest(1);
  const fills: Deal[] = [];
  const order = {
    isBuy: true,
    price: last!.price + 1000,
    left: 30_000_000,
    // Having `onFill` marks the order as a guest's; without it `makersSet` would treat it as a
    // maker's offer and cut it down.
    onFill: (deal: Deal) => fills.push(deal),
  };
  floor.book.add(order);
  // With guests who feel every move, tape deals are replayed against the book instead of merely
  // being read.
  floor.guests = { feel: () => true, priceMoved: () => {} };
  while (order.left > 0) {
    jest.advanceTimersByTime(1000);
    const book = floor.quoted();
    expect(book.best(true, undefined)).toBeLessThan(book.best(false, undefined)!);
  }
  // A stopped tape deal sells at most `PRESSURE` times its amount, so one alone doesn't fill the
  // order.
  expect(fills.length).toBeGreaterThan(2);
  expect(fills.every(({ price, isBuy }) => price === order.price && !isBuy)).toBe(true);
  expect(fills.reduce((total, { amount }) => total + amount, 0)).toBe(30_000_000);
});
