import type { MarketFloor } from './MarketFloor';

const MINUTES = 1440;

/** What a market did in the latest 24 hours, to the minute. Prices in ticks, the volume in steps. */
export type DayRecord = {
  open: number;
  close: number;
  high: number;
  low: number;
  volume: number;
  /** Money traded, in ticks times steps. */
  money: bigint;
};

/**
 * The figures of a market's latest day. The first look adds the day up; later ones only add the
 * minutes that have passed since and take away those that left the day.
 */
export class DayFigures {
  /** Money of the whole minutes from `first` until before `next`. */
  private money = 0n;
  private first = 0;
  private next = 0;

  constructor(private readonly floor: MarketFloor) {}

  /** Nothing on a market that has never had a deal. */
  read(): DayRecord | null {
    this.floor.advance();
    const { history } = this.floor;
    const present = Math.floor(history.until / 60_000);
    const from = present - MINUTES + 1;
    this.roll(from, present);
    const money = this.money + history.money(present);
    const candle = history.range(from * 60, (present + 1) * 60);
    if (candle) return { ...candle, money };
    const [last] = history.latest(1);
    const price = last?.price ?? 0;
    return last ? { open: price, close: price, high: price, low: price, volume: 0, money } : null;
  }

  private roll(from: number, to: number): void {
    const { history } = this.floor;
    const isNear = from >= this.first && from < this.next && to >= this.next;
    if (!isNear) {
      this.money = 0n;
      this.first = from;
      this.next = from;
    }
    for (; this.next < to; this.next += 1) this.money += history.money(this.next);
    for (; this.first < from; this.first += 1) this.money -= history.money(this.first);
  }
}
