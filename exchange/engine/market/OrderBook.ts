import type { Deal } from './Tape';

/** An order that waits in the book. Prices are counted in ticks, amounts in steps. */
export type Resting = {
  /** Whose it is; the exchange's own market makers have none. */
  trader?: object;
  isBuy: boolean;
  price: number;
  left: number;
  /** Hears of each deal that fills a part of it; the exchange's own market makers don't listen. */
  onFill?: (deal: Deal) => void;
};

/** Whose own orders don't count. */
type Trader = { trader: object | undefined };

/** What a maker offers at a price. */
export type Quote = [price: number, amount: number];

export type Taker = {
  /** Its own orders are passed over. */
  trader?: object;
  isBuy: boolean;
  /** Without one it takes any price. */
  limit: number | null;
  /** How much it still takes at a price; 0 ends it. */
  wanted: (price: number) => number;
};

type Fill = {
  resting: Resting;
  price: number;
  amount: number;
};

class BookSide {
  private readonly queues = new Map<number, Resting[]>();
  private prices: number[] = [];

  constructor(private readonly isBuy: boolean) {}

  /** Every price that somebody offers, the best first. */
  levels(): readonly number[] {
    return this.prices;
  }

  queue(price: number): readonly Resting[] {
    return this.queues.get(price) ?? [];
  }

  /** What is offered at a price, to a trader if one is given. */
  amount(price: number, taker?: object): number {
    return this.queue(price).reduce(
      (sum, { trader, left }) => (taker && trader === taker ? sum : sum + left),
      0,
    );
  }

  /** The order that a taker meets first: nobody trades with themselves. */
  first(taker?: object): Resting | undefined {
    for (const price of this.prices) {
      const met = this.queue(price).find(({ trader }) => !taker || trader !== taker);
      if (met) return met;
    }
    return undefined;
  }

  add(order: Resting): void {
    const queue = this.queues.get(order.price);
    if (queue) {
      queue.push(order);
      return;
    }
    this.queues.set(order.price, [order]);
    const after = this.prices.findIndex((price) => this.isBetter(order.price, price));
    this.prices.splice(after < 0 ? this.prices.length : after, 0, order.price);
  }

  remove(order: Resting): void {
    const queue = this.queues.get(order.price);
    const index = queue?.indexOf(order) ?? -1;
    if (queue && index >= 0) {
      queue.splice(index, 1);
      if (queue.length === 0) {
        this.queues.delete(order.price);
        this.prices.splice(this.prices.indexOf(order.price), 1);
      }
    }
  }

  /**
   * Replaces what the makers offer. What stays keeps its place in the queue, more of it goes to
   * the end, and less of it leaves from there.
   */
  makersSet(quotes: Quote[]): void {
    const wanted = new Map(quotes);
    for (const [price, queue] of this.queues) {
      let amount = wanted.get(price) ?? 0;
      wanted.delete(price);
      const kept = queue.filter((order) => {
        if (!order.onFill) {
          order.left = Math.min(order.left, amount);
          amount -= order.left;
        }
        return order.left > 0;
      });
      const last = kept.at(-1);
      if (amount > 0 && last && !last.onFill) {
        last.left += amount;
      } else if (amount > 0) {
        kept.push({ isBuy: this.isBuy, price, left: amount });
      }
      if (kept.length > 0) this.queues.set(price, kept);
      else this.queues.delete(price);
    }
    for (const [price, left] of wanted) {
      if (left > 0) this.queues.set(price, [{ isBuy: this.isBuy, price, left }]);
    }
    this.prices = [...this.queues.keys()].sort((a, b) => (this.isBuy ? b - a : a - b));
  }

  /** The best price of somebody who isn't a market maker. */
  bestGuest(): number | undefined {
    return this.prices.find((price) => this.queue(price).some(({ onFill }) => onFill));
  }

  /** The best price of the market makers. */
  bestMaker(): number | undefined {
    return this.prices.find((price) => this.queue(price).some(({ onFill }) => !onFill));
  }

  /** Lets a maker near the best price change an offer. */
  stir(): void {
    const price = this.prices[Math.floor(Math.random() * Math.min(20, this.prices.length))];
    const offer = this.queue(price ?? 0).find(({ onFill }) => !onFill);
    if (offer) offer.left = Math.max(1, Math.round(offer.left * (0.5 + Math.random())));
  }

  private isBetter(price: number, other: number): boolean {
    return this.isBuy ? price > other : price < other;
  }
}

/** A market's open orders: the best price goes first, and at one price who came first. */
export class OrderBook {
  readonly bids = new BookSide(true);
  readonly asks = new BookSide(false);

  side(isBuy: boolean): BookSide {
    return isBuy ? this.bids : this.asks;
  }

  /** The best price of a side, among what others offer than the trader. */
  best(isBuy: boolean, trader: object | undefined): number | undefined {
    return this.side(isBuy).first(trader)?.price;
  }

  add(order: Resting): void {
    this.side(order.isBuy).add(order);
  }

  remove(order: Resting): void {
    this.side(order.isBuy).remove(order);
  }

  /** Whether an order would trade at once. */
  crosses({ isBuy, price, trader }: Pick<Resting, 'isBuy' | 'price'> & Trader): boolean {
    const best = this.best(!isBuy, trader);
    return best !== undefined && (isBuy ? best <= price : best >= price);
  }

  /**
   * Executes a taker against the book, fill by fill. `wanted` says how much it still takes at a
   * price; 0 ends it. Without a limit it takes any price.
   */
  *match({ trader, isBuy, limit, wanted }: Taker): Generator<Fill> {
    const side = this.side(!isBuy);
    for (;;) {
      const resting = side.first(trader);
      if (!resting) return;
      const { price } = resting;
      if (limit !== null && (isBuy ? price > limit : price < limit)) return;
      const amount = Math.min(resting.left, wanted(price));
      if (amount <= 0) return;
      resting.left -= amount;
      if (resting.left === 0) side.remove(resting);
      yield { resting, price, amount };
    }
  }
}
