import type { Present } from '../clock';
import type { PricePath } from '../pricePath';
import { Signal } from '../signal';
import { DealHistory } from './DealHistory';
import { makerQuotes } from './makerQuotes';
import type { Market } from './marketTable';
import { noise, seedOf } from './noise';
import { OrderBook, type Quote, type Taker } from './OrderBook';
import { type Deal, dealIdAt, Tape } from './Tape';

const MINUTE = 60_000;
/** Milliseconds after which the makers look at their offers again. */
const QUOTES_FRESH = 200;
/** A clock that went back farther than this was set back. */
const CLOCK_SLACK = 1000;
/** Milliseconds; more than these to catch up with are a leap. */
const LEAP = 60 * MINUTE;
/** How much harder strangers trade where a user's order stands in the market's way. */
const PRESSURE = 3;
const DEALS_KEPT = 100;
/** Widest distance between the makers' best prices, as a share of the price. */
const SPREAD = 0.00002;

/** Users' orders, triggers and positions on a floor. */
type FloorGuests = {
  /** Whether any of them would feel the price move through a range of ticks. */
  feel: (low: number, high: number) => boolean;
  /** A deal was made; the market's price may have moved. */
  priceMoved: (price: number) => void;
};

/** What a stranger does besides the tape; what is left out is up to chance. */
type StrangerTrade = {
  price?: number;
  amount?: number;
  isBuy?: boolean;
};

function tapeMake(market: Market, prices: PricePath, volatility: number): Tape | null {
  if (market.turnover === 0) return null;
  const scale = 10 ** market.moneyPrecision;
  const priceAt = (seconds: number) =>
    (prices.priceAt(market.stock, seconds) / prices.priceAt(market.money, seconds)) * scale;
  const stockValue = prices.priceAt(market.stock, market.spottedAt);
  return new Tape({
    seed: seedOf(market.name),
    priceAt,
    volatility,
    volume: Math.round((market.turnover / stockValue) * 10 ** market.stockPrecision),
    pace: Math.min(24, 4 + market.turnover / 30_000_000),
  });
}

/** The steps of an order worth some thousand USDT; less where less is traded. */
function sizeOf({ stock, stockPrecision, turnover }: Market, prices: PricePath): number {
  const value = Math.min(8000, 300 + turnover / 50_000);
  return (value / prices.priceNow(stock)) * 10 ** stockPrecision;
}

/**
 * Where one market is traded: its book and its deals. Strangers trade here all the time. While
 * nobody looks and no user's order waits, nothing runs for that: the floor catches up when it is
 * next asked, and would have seen the same deals.
 */
export class MarketFloor {
  readonly book = new OrderBook();
  readonly history: DealHistory;
  /** New deals, the oldest first. */
  readonly dealt = new Signal<Deal[]>();
  /** The book may have changed. */
  readonly moved = new Signal<void>();
  /**
   * A long time, since the given moment, is about to be caught up with minute by minute. Guests
   * who can work out by themselves what it has brought them may leave first.
   */
  readonly leaping = new Signal<number>();
  /** Those who are here now; without any, strangers trade as the tape says. */
  guests: FloorGuests | null = null;
  private readonly seed: number;
  /** The steps of an ordinary order. */
  private readonly size: number;
  private lastId = 0;
  private quotedAt = 0;
  private isHeld = false;
  /** An order is being executed, deal by deal. */
  private isTaking = false;
  /** Other markets, which catch up for it, may ask for this one's price meanwhile. */
  private isCatchingUp = false;
  /** What strangers last paid, where the tape alone doesn't tell. */
  private stranger: Pick<Deal, 'at' | 'price'> | null = null;
  /** The moment that is being caught up with. */
  private replayed: number | null = null;

  constructor(
    readonly market: Market,
    private readonly prices: PricePath,
    private readonly clock: Present,
    volatility: number,
  ) {
    this.seed = seedOf(`${market.name} makers`);
    this.size = sizeOf(market, prices);
    this.history = new DealHistory(
      {
        tape: tapeMake(market, prices, volatility),
        from: market.spottedAt,
        to: market.delistAt,
      },
      clock.now(),
    );
  }

  /** Whether something hangs on what happens here. */
  get isWatched(): boolean {
    return this.dealt.isHeard || this.moved.isHeard;
  }

  get isOpen(): boolean {
    const { spottedAt, delistAt } = this.market;
    const now = this.clock.seconds();
    return now >= spottedAt && (delistAt === null || now < delistAt);
  }

  /** The latest deals, the newest first. */
  latest(count = DEALS_KEPT): Deal[] {
    this.advance();
    return this.history.latest(count);
  }

  /** Lets happen what has happened since the last look. */
  advance(): void {
    if (this.replayed !== null || this.isTaking || this.isCatchingUp) return;
    const now = this.clock.now();
    const { history } = this;
    const before = history.until;
    if (now < before) {
      if (now < before - CLOCK_SLACK) {
        history.rewind(now);
        this.stranger = null;
        this.lastId = 0;
      }
      return;
    }
    this.isCatchingUp = true;
    try {
      if (now - before > LEAP && !this.isHeld && !this.isPinned) this.leaping.emit(before);
      this.catchUp(now);
    } finally {
      this.isCatchingUp = false;
    }
    history.until = now;
    this.tell(before);
  }

  /** The book with the makers' present offers. */
  quoted(): OrderBook {
    this.advance();
    const now = this.clock.now();
    if (this.isOpen && !this.isHeld && Math.abs(now - this.quotedAt) >= QUOTES_FRESH) {
      this.quotedAt = now;
      const { price, isBuy } = this.lastStranger();
      this.quote(price, isBuy);
    }
    return this.book;
  }

  /** Executes an order that takes what is in the book. */
  take({ onFill, ...taker }: Taker & { onFill?: (deal: Deal) => void }): Deal[] {
    const at = this.replayed ?? this.history.until;
    const deals: Deal[] = [];
    // What follows from a fill may be another order.
    const wasTaking = this.isTaking;
    this.isTaking = true;
    try {
      for (const { resting, price, amount } of this.book.match(taker)) {
        this.lastId = Math.max(this.lastId + 1, dealIdAt(at) + 1);
        const deal = { id: this.lastId, at, price, amount, isBuy: taker.isBuy };
        deals.push(deal);
        this.history.write(deal);
        onFill?.(deal);
        resting.onFill?.(deal);
      }
    } finally {
      this.isTaking = wasTaking;
    }
    this.finish(deals);
    return deals;
  }

  /** A stranger buys or sells now, besides those on the tape. */
  trade({ price = this.fairPrice(), amount, isBuy }: StrangerTrade = {}): void {
    if (!this.isOpen) return;
    this.advance();
    const at = this.history.until;
    const usual = Math.max(1, Math.round(this.size * (0.1 + 2 * Math.random() ** 3)));
    this.strangerTrades({
      id: dealIdAt(at) + 1,
      at,
      price,
      amount: amount ?? usual,
      isBuy: isBuy ?? Math.random() < 0.5,
    });
  }

  /** Strangers trade at the present price until no user's order stands in their way. */
  settle(): void {
    // The price has jumped: whoever trades next, meanwhile or afterwards, needs new offers.
    this.quotedAt = 0;
    this.trade();
    while (this.isStopped(this.fairPrice())) {
      this.trade({ amount: Math.max(1, Math.round(this.size)) * 100 });
    }
    if (this.history.latest(1)[0]?.price !== this.fairPrice() && this.guests) this.trade();
    this.quotedAt = 0;
  }

  /** One offer in the book changes, now. */
  stir(): void {
    this.book.side(Math.random() < 0.5).stir();
    this.moved.emit();
  }

  /**
   * The market's price: what strangers pay. No user's order moves it, so it is what stop orders wait
   * for, and what positions and collateral are worth.
   */
  mark(): number {
    this.advance();
    const { book, history, stranger } = this;
    if (this.isHeld) {
      const [bid = 0, ask = Number.POSITIVE_INFINITY] = [book.bids, book.asks].map((side) =>
        side.bestMaker(),
      );
      return Math.max(bid, Math.min(stranger!.price, ask));
    }
    if (this.isPinned) return stranger?.price ?? this.fairPrice();
    const last = history.lastOnTape() ?? (this.isOpen ? undefined : history.latest(1)[0]);
    const latest = stranger && stranger.at >= (last?.at ?? 0) ? stranger : last;
    return latest?.price ?? this.fairPrice();
  }

  /** Replaces the makers' offers by these and keeps strangers away; `null` lets life go on. */
  hold(offers: { bids: Quote[]; asks: Quote[] } | null): void {
    const price = this.mark();
    this.stranger = { at: this.history.until, price };
    this.isHeld = offers !== null;
    this.quotedAt = 0;
    if (offers) {
      this.book.bids.makersSet(offers.bids);
      this.book.asks.makersSet(offers.asks);
    }
  }

  private catchUp(now: number): void {
    const { history } = this;
    const last = Math.floor(now / MINUTE);
    for (let minute = Math.floor(history.until / MINUTE); minute <= last; minute += 1) {
      if (this.isHeld) {
        history.page(minute);
      } else if (!this.guests && !this.isPinned && !history.isWritten(minute)) {
        return;
      } else if (this.isEventful(minute)) {
        this.replay(minute, now);
      }
    }
  }

  private replay(minute: number, now: number): void {
    const { history } = this;
    for (const deal of history.tapeDeals(minute)) {
      if (deal.at > history.until && deal.at <= now) {
        this.replayed = deal.at;
        try {
          this.strangerTrades(deal, true);
        } finally {
          this.replayed = null;
        }
      }
    }
  }

  private strangerTrades(deal: Deal, isOnTape = false): void {
    const price = this.isPinned && isOnTape ? this.fairPrice() : deal.price;
    const { book, history } = this;
    const bid = book.bids.bestGuest();
    const ask = book.asks.bestGuest();
    if (bid === undefined && ask === undefined && !this.isHeld) {
      const id = Math.max(deal.id, this.lastId + 1);
      const isAsOnTape = isOnTape && price === deal.price && id === deal.id;
      this.lastId = id;
      if (!isAsOnTape || history.isWritten(Math.floor(deal.at / MINUTE))) {
        history.write({ ...deal, id, price });
      }
      history.until = Math.max(history.until, deal.at);
      this.stranger = { at: deal.at, price };
      this.finish([{ ...deal, id, price }]);
      return;
    }
    const isStopped = this.isStopped(price);
    const isBuy = isStopped ? (bid ?? 0) < price : deal.isBuy;
    let left = isStopped && isOnTape ? deal.amount * PRESSURE : deal.amount;
    if (!this.isHeld) {
      this.quote(price, isBuy, left);
      this.stranger = { at: deal.at, price };
    }
    this.take({
      isBuy,
      limit: price,
      wanted: () => left,
      onFill: ({ amount, at, price: paid }) => {
        left -= amount;
        if (this.isHeld) this.stranger = { at, price: paid };
      },
    });
  }

  /** Whether users' orders stand in the way of a price that the market has reached. */
  private isStopped(price: number): boolean {
    const bid = this.book.bids.bestGuest();
    const ask = this.book.asks.bestGuest();
    return (bid !== undefined && bid >= price) || (ask !== undefined && ask <= price);
  }

  /** Tells of deals; those that are being caught up with are told together. */
  private finish(deals: Deal[]): void {
    const last = deals.at(-1);
    if (!last) return;
    if (this.replayed === null) this.dealt.emit(deals);
    this.guests?.priceMoved(this.mark());
  }

  /** Tells the listeners of the deals since a moment. */
  private tell(since: number): void {
    if (this.dealt.isHeard) {
      const deals = this.history.latest(DEALS_KEPT).filter(({ at }) => at > since);
      if (deals.length > 0) this.dealt.emit(deals.reverse());
    }
  }

  /** What strangers would pay now, in ticks. */
  fairPrice(): number {
    const { stock, money, moneyPrecision } = this.market;
    const price = this.prices.priceNow(stock) / this.prices.priceNow(money);
    return Math.max(2, Math.round(price * 10 ** moneyPrecision));
  }

  /** What they paid, or will, at a time in seconds, if no test holds the price. */
  fairPriceAt(seconds: number): number {
    const { stock, money, moneyPrecision } = this.market;
    const price = this.prices.priceAt(stock, seconds) / this.prices.priceAt(money, seconds);
    return Math.max(2, Math.round(price * 10 ** moneyPrecision));
  }

  get isPinned(): boolean {
    return this.prices.isPinned(this.market.stock, this.market.money);
  }

  /** What the makers orient themselves by: the last deal between strangers. */
  private lastStranger(): Pick<Deal, 'price' | 'isBuy'> {
    const last = this.isPinned ? undefined : this.history.lastOnTape();
    return last ?? { price: this.fairPrice(), isBuy: true };
  }

  /** Whether a minute can't simply be read from the tape. */
  private isEventful(minute: number): boolean {
    if (this.isPinned || this.history.isWritten(minute)) return true;
    const prices = this.history.tapeDeals(minute).map(({ price }) => price);
    return prices.length > 0 && this.guests!.feel(Math.min(...prices), Math.max(...prices));
  }

  /** Renews the makers' offers around a price at which somebody has just bought or sold. */
  private quote(price: number, isBuy: boolean, atLeast = 0): void {
    const { book, seed, size } = this;
    const now = (this.replayed ?? this.clock.now()) / 1000;
    const spread = 1 + Math.floor(price * SPREAD * noise(seed, price));
    const guestBid = book.bids.bestGuest() ?? 0;
    const guestAsk = book.asks.bestGuest() ?? Number.POSITIVE_INFINITY;
    const bid = Math.max(1, Math.min(isBuy ? price - spread : price, guestAsk - 1));
    const ask = Math.max(isBuy ? price : price + spread, guestBid + 1);
    const bids = makerQuotes({ seed, isBuy: true, best: bid, size, now });
    const asks = makerQuotes({ seed: seed + 1, isBuy: false, best: ask, size, now });
    const [met] = isBuy ? asks : bids;
    met![1] = Math.max(met![1], atLeast);
    book.bids.makersSet(bids);
    book.asks.makersSet(asks);
  }
}
