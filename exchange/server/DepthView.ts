/*
 * Turns a market's order book into what one stream is sent: the whole grouped book first, then
 * only what differs. Each look replaces the remembered one, and the next difference is measured
 * against it, so a result that is dropped or sent out of order leaves the receiver with a wrong
 * book. Prices and amounts stay whole numbers until they are written as text.
 */
import type {
  TradeDepthBook,
  TradeDepthLevel,
} from '#/features/trade/core/orderBook/TradeDepthBook';
import { Decimal } from '../engine/decimal';
import type { MarketFloor } from '../engine/market/MarketFloor';
import { unitsText } from '../engine/market/units';
import { SocketError, SocketErrorCode } from './tradeSocket';

const MAX_LEVELS = 100;

/** Price in ticks to amount in steps, the best price first. */
type Levels = Map<number, number>;

/** A market's book as one stream sees it: prices grouped by a step, the best ones of each side. */
export class DepthView {
  private shown: { bids: Levels; asks: Levels } = { bids: new Map(), asks: new Map() };
  /** Ticks in a step. */
  private readonly group: number;
  private readonly limit: number;
  private readonly decimals: number;

  constructor(
    private readonly floor: MarketFloor,
    limit: number,
    step: string,
  ) {
    // Signs and exponents don't pass; such a step becomes 0 and is refused below.
    const isNumber = /^\d{1,12}(\.\d{1,12})?$/.test(step);
    const size = new Decimal(isNumber ? step : 0);
    // With a moneyPrecision of 2, a step of "0.5" is 50 ticks, while "0.001" comes to 0.1 and is
    // refused.
    this.group = size.times(10 ** floor.market.moneyPrecision).toNumber();
    if (!Number.isInteger(this.group) || this.group < 1 || !(limit > 0)) {
      throw new SocketError(SocketErrorCode.InvalidArgument, 'Bad step');
    }
    this.limit = Math.min(limit, MAX_LEVELS);
    this.decimals = size.decimalPlaces();
  }

  full(): TradeDepthBook {
    this.shown = this.look();
    return { asks: this.rows(this.shown.asks), bids: this.rows(this.shown.bids) };
  }

  /** What has changed since the last look, a gone level with the amount "0"; nothing if nothing. */
  changes(): TradeDepthBook | null {
    const before = this.shown;
    this.shown = this.look();
    const asks = this.rows(this.difference(before.asks, this.shown.asks, false));
    const bids = this.rows(this.difference(before.bids, this.shown.bids, true));
    if (asks.length === 0 && bids.length === 0) return null;
    return { ...(asks.length > 0 && { asks }), ...(bids.length > 0 && { bids }) };
  }

  private look() {
    const book = this.floor.quoted();
    // Bids round down and asks up, so grouping never shows a better price than the book has. With
    // 50 ticks in a step, 1030 becomes 1000 as a bid and 1050 as an ask.
    return { bids: this.grouped(book.bids, Math.floor), asks: this.grouped(book.asks, Math.ceil) };
  }

  private grouped(
    side: { levels: () => readonly number[]; amount: (price: number) => number },
    round: (value: number) => number,
  ): Levels {
    const levels: Levels = new Map();
    for (const price of side.levels()) {
      const level = round(price / this.group) * this.group;
      // Bids below one step round to 0, and so would the lower ones after them.
      if (level === 0) break;
      const amount = levels.get(level);
      // A full side still adds amounts to its last level; only a price that would open another one
      // ends the loop.
      if (amount === undefined && levels.size === this.limit) break;
      levels.set(level, (amount ?? 0) + side.amount(price));
    }
    return levels;
  }

  /**
   * From 100: 5 and 99: 2 to 100: 7, this gives 100: 7 and 99: 0. A level pushed out by the limit
   * counts as gone too.
   */
  private difference(before: Levels, after: Levels, isBuy: boolean): Levels {
    const changed = [...after].filter(([price, amount]) => before.get(price) !== amount);
    const gone = [...before.keys()].filter((price) => !after.has(price)).map((price) => [price, 0]);
    const all = [...changed, ...(gone as [number, number][])];
    return new Map(all.sort(([a], [b]) => (isBuy ? b - a : a - b)));
  }

  private rows(levels: Levels): TradeDepthLevel[] {
    const { moneyPrecision, stockPrecision } = this.floor.market;
    return [...levels].map(([price, amount]) => {
      const text = unitsText(price, moneyPrecision);
      // Prices are multiples of the step, so the decimals cut off here are zeros. A step without
      // decimals is split at the point instead, since a cut would leave the point behind.
      const cut = text.length - (moneyPrecision - this.decimals);
      return [
        this.decimals === 0 ? text.split('.')[0]! : text.slice(0, cut),
        amount === 0 ? '0' : unitsText(amount, stockPrecision),
      ];
    });
  }
}
