import { DAY, SECOND } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import type { Wallet } from '../../engine/ledger';
import { unitsFloor } from '../../engine/market/units';
import { FUNDING_PERIOD, type Market } from '../../engine/markets';
import type { Seeding } from '../../engine/seeding';
import type { Order, OrderDraft, OrderKind } from '../../engine/trading/Order';
import { Portfolios } from '../analytics/Portfolios';

type Mode = 'spot' | 'margin' | 'futures';

/** Bought and sold again, or the other way round when `isShort`. Ages are days. */
type RoundTrip = {
  market: string;
  mode: Mode;
  amount: string;
  opened: number;
  closed: number;
  isShort?: boolean;
  /** Opened and closed by so many orders each, half a day apart. */
  steps?: number;
};

const ROUND_TRIPS: RoundTrip[] = [
  { market: 'BTC_USDT', mode: 'spot', amount: '0.01', opened: 300.4, closed: 247.1 },
  { market: 'SOL_USDT', mode: 'spot', amount: '3', opened: 232.6, closed: 208.9 },
  { market: 'ETH_USDT', mode: 'spot', amount: '0.3', opened: 186.2, closed: 131.7 },
  { market: 'BTC_PERP', mode: 'futures', amount: '0.02', opened: 158.3, closed: 154.1, steps: 2 },
  { market: 'XRP_USDT', mode: 'spot', amount: '120', opened: 126.2, closed: 117.8 },
  { market: 'SOL_PERP', mode: 'futures', amount: '4', opened: 112.7, closed: 110.2, isShort: true },
  { market: 'BTC_PERP', mode: 'futures', amount: '0.01', opened: 104.3, closed: 99.6 },
  { market: 'LINK_USDT', mode: 'spot', amount: '12', opened: 95.5, closed: 81.3 },
  { market: 'ADA_USDT', mode: 'spot', amount: '150', opened: 74.4, closed: 70.6 },
  {
    market: 'ETH_PERP',
    mode: 'futures',
    amount: '0.25',
    opened: 66.8,
    closed: 63.2,
    isShort: true,
  },
  { market: 'SOL_USDT', mode: 'spot', amount: '4', opened: 52.5, closed: 24.3 },
  { market: 'ETH_PERP', mode: 'futures', amount: '0.39', opened: 38.6, closed: 34.5, steps: 3 },
  { market: 'BTC_PERP', mode: 'futures', amount: '0.12', opened: 27.6, closed: 25.4 },
  { market: 'ETH_USDT', mode: 'margin', amount: '2', opened: 20.7, closed: 17.2 },
  { market: 'ETH_PERP', mode: 'futures', amount: '3', opened: 13.4, closed: 11.1 },
  { market: 'ETH_USDT', mode: 'spot', amount: '0.2', opened: 8.3, closed: 2.6 },
  { market: 'BTC_PERP', mode: 'futures', amount: '0.1', opened: 5.4, closed: 4.2 },
  { market: 'BTC_PERP', mode: 'futures', amount: '0.08', opened: 2.8, closed: 1.5 },
];

/** Orders whose price never came, or came for a part of them only. */
type Leftover = [
  market: string,
  mode: Mode,
  isBuy: boolean,
  amount: string,
  placed: number,
  canceled: number,
  filled?: number,
];

const LEFTOVERS: Leftover[] = [
  ['BTC_USDT', 'spot', true, '0.01', 291.2, 290.8],
  ['ETH_USDT', 'spot', true, '0.2', 214.5, 211.3, 0.5],
  ['ETH_USDT', 'spot', false, '0.1', 199.9, 198.6],
  ['SOL_USDT', 'spot', true, '5', 171.3, 170.1],
  ['BTC_PERP', 'futures', true, '0.02', 140.6, 139.9],
  ['XRP_USDT', 'spot', false, '100', 121.4, 121.2],
  ['ETH_USDT', 'spot', false, '0.2', 107.7, 106.4, 0.5],
  ['BTC_USDT', 'spot', true, '0.008', 92.1, 90.4],
  ['KXT_USDT', 'spot', true, '40', 88.2, 85.9],
  ['ETH_PERP', 'futures', false, '0.5', 71.6, 71.1],
  ['SOL_USDT', 'spot', true, '4', 49.3, 48.8, 0.25],
  ['SOL_USDT', 'spot', false, '4', 43.8, 43.1, 0.25],
  ['BTC_PERP', 'futures', false, '0.01', 22.4, 22.2],
  ['BTC_USDT', 'spot', false, '0.004', 14.9, 12.2],
  ['ETH_USDT', 'margin', true, '0.3', 9.6, 9.4],
  ['TON_USDT', 'spot', true, '30', 6.6, 5.1],
  ['BTC_USDT', 'spot', true, '0.006', 1.9, 0.8],
];

/** Too much leverage on a bad day. */
const LIQUIDATED = { market: 'SOL_PERP', mode: 'futures', amount: '9' } as const;

const KINDS: OrderKind[] = ['limit', 'market', 'limit', 'stop_limit', 'limit', 'stop_market'];

class PastTrader {
  private placed = 0;

  constructor(private readonly exchange: Exchange) {}

  price(market: Market): number {
    const { clock, prices } = this.exchange;
    return unitsFloor(prices.priceAt(market.stock, clock.seconds()), market.moneyPrecision);
  }

  market(name: string): Market {
    return this.exchange.markets.find(name)!;
  }

  make(
    name: string,
    amount: string,
    draft: Pick<OrderDraft, 'mode' | 'isBuy'> & Partial<OrderDraft>,
  ) {
    const { demo, trading } = this.exchange;
    const market = this.market(name);
    const price = this.price(market);
    const order = trading.make({
      account: demo.main,
      market,
      kind: 'limit',
      amount: unitsFloor(amount, market.stockPrecision),
      price,
      ...draft,
    });
    order.lock = trading.locks.make(order);
    return order;
  }

  /** Fills an order at its price or better, in up to three deals. The books of today never see it. */
  fill(order: Order, steps: number, isMaker: boolean, deals = 1): void {
    const { clock, trading } = this.exchange;
    const { isBuy } = order;
    const limit = order.price || this.price(order.market);
    for (let deal = 0, rest = steps; deal < deals && rest > 0; deal += 1) {
      const amount = deal === deals - 1 ? rest : Math.ceil(rest * 0.4);
      rest -= amount;
      const better = deals - 1 - deal;
      const price = isBuy ? limit - better : limit + better;
      // A waiting order's rest is counted down by its book.
      if (isMaker) order.left -= amount;
      const id = order.id * 10 + deal;
      trading.dealing.fill(order, { id, at: clock.now(), price, amount, isBuy }, isMaker);
    }
  }

  /** An order that is filled whole at the price of its time. */
  trade(
    name: string,
    amount: string,
    terms: Pick<OrderDraft, 'mode' | 'isBuy'> & Partial<OrderDraft>,
  ) {
    this.placed += 1;
    const kind = terms.isForced ? 'market' : KINDS[this.placed % KINDS.length]!;
    const isStop = kind.startsWith('stop');
    const order = this.make(name, amount, { kind, ...terms });
    if (isStop) order.activation = order.price;
    if (kind.endsWith('market')) order.price = 0;
    const isMaker = kind === 'limit' && this.placed % 3 !== 0;
    this.fill(order, order.amount, isMaker, 1 + (this.placed % 3));
  }

  fund(at: number): void {
    const { demo, markets, trading } = this.exchange;
    for (const position of trading.collateral.list(demo.main)) {
      const { market } = position;
      if (market.kind === 'spot') continue;
      const rate = markets.fundingRate(market, at / SECOND - 1);
      trading.collateral.fund(position, rate, this.price(market));
    }
  }
}

const isRecent = ({ mode, opened }: RoundTrip) => mode !== 'spot' && opened < 30;

/**
 * Analytics opens on the latest month. Whatever the prices did in it, the account had the right
 * idea: it was on the side that won, and went out in the best moment of the trip's second half.
 */
function wonTrip(
  { closed, market, opened }: RoundTrip,
  priceAt: (stock: string, days: number) => number,
) {
  const stock = market.split('_')[0]!;
  const moveAt = (days: number) => priceAt(stock, days) - priceAt(stock, opened);
  const exits = Array.from({ length: 9 }, (_, index) => closed + ((opened - closed) * index) / 16);
  const best = exits.reduce((a, b) => (Math.abs(moveAt(b)) > Math.abs(moveAt(a)) ? b : a));
  return { closed: best, isShort: moveAt(best) < 0 };
}

/** What people see first is the result of today, as a share of what the account holds. */
const GOOD_DAY = 0.01;
const HELD: Wallet[] = ['main', 'spot', 'margin', 'earn', 'hold'];

/**
 * A position of the last days that was closed after midnight (UTC), as large as it takes for today to
 * be a good day, whatever the prices have done since.
 */
function todaysTrip({ clock, demo, ledger, prices }: Exchange): RoundTrip {
  const today = clock.now();
  const midnight = (today % DAY) / DAY;
  const priceAt = (ticker: string, days: number) =>
    prices.priceAt(ticker, (today - days * DAY) / SECOND);
  let missing = 0;
  for (const wallet of HELD) {
    for (const [ticker, { available }] of ledger.wallet(demo.main, wallet)) {
      const [before, now] = [priceAt(ticker, midnight), priceAt(ticker, 0)];
      missing += available.toNumber() * (before - now + now * GOOD_DAY);
    }
  }
  const closed = midnight / 2;
  const moveAt = (days: number) => priceAt('ETH', closed) - priceAt('ETH', days);
  const openings = Array.from({ length: 20 }, (_, index) => closed + 0.4 + index / 5);
  const opened = openings.reduce((a, b) => (Math.abs(moveAt(b)) > Math.abs(moveAt(a)) ? b : a));
  const amount = Math.max(missing / Math.abs(moveAt(opened)), 0.5).toFixed(1);
  const isShort = moveAt(opened) < 0;
  return { market: 'ETH_PERP', mode: 'futures', amount, opened, closed, isShort };
}

/** The demo account has traded for a year; nothing of it is open any more. */
export function tradingSeed(exchange: Exchange, seed: Seeding): void {
  // It has to hear of the positions.
  exchange.product(Portfolios);
  const { clock, prices } = exchange;
  const today = clock.now();
  const trader = new PastTrader(exchange);
  const events: { age: number; act: () => void }[] = [];
  const at = (days: number, act: () => void) => events.push({ age: days * DAY, act });

  const priceAt = (stock: string, days: number) =>
    prices.priceAt(stock, (today - days * DAY) / SECOND);
  const trips = ROUND_TRIPS.map((trip) =>
    isRecent(trip) ? { ...trip, ...wonTrip(trip, priceAt) } : trip,
  );
  for (const trip of [...trips, todaysTrip(exchange)]) {
    const { amount, closed, isShort = false, market, mode, opened, steps = 1 } = trip;
    const part = new Decimal(amount).div(steps).toFixed();
    for (let step = 0; step < steps; step += 1) {
      at(opened - step / 2, () => trader.trade(market, part, { mode, isBuy: !isShort }));
      at(closed + step / 2, () => trader.trade(market, part, { mode, isBuy: isShort }));
    }
  }

  for (const [market, mode, isBuy, amount, placed, canceled, filled = 0] of LEFTOVERS) {
    let order: Order;
    at(placed, () => {
      order = trader.make(market, amount, { mode, isBuy });
      if (filled) trader.fill(order, Math.round(order.amount * filled), true);
      else order.price = Math.round(order.price * (isBuy ? 0.94 : 1.06));
    });
    at(canceled, () => exchange.trading.finish(order));
  }

  // The worst two days for a buyer between a month and two months ago.
  const priceOf = (days: number) => prices.priceAt('SOL', (today - days * DAY) / SECOND);
  const days = Array.from({ length: 60 }, (_, index) => 60 - index / 2);
  const fall = (day: number) => priceOf(day - 2) / priceOf(day);
  const worst = days.reduce((best, day) => (fall(day) < fall(best) ? day : best));
  const { amount, market, mode } = LIQUIDATED;
  at(worst, () => trader.trade(market, amount, { mode, isBuy: true }));
  at(worst - 2, () => trader.trade(market, amount, { mode, isBuy: false, isForced: true }));

  const period = FUNDING_PERIOD * SECOND;
  for (let moment = Math.floor(today / period) * period; moment > today - 170 * DAY; ) {
    const funded = moment;
    events.push({ age: today - funded, act: () => clock.at(funded, () => trader.fund(funded)) });
    moment -= period;
  }
  // Prices depend on the hour at which the exchange starts, and so do the losses.
  seed.advance(exchange.demo.main, 'margin', 'USDT', '10000');
  for (const { age, act } of events.sort((a, b) => b.age - a.age)) seed.ago(age, act);
  seed.advance(exchange.demo.main, 'margin', 'USDT', '-10000');
}
