import { type Candle, type Deal, MINUTE_LEVEL, SPANS, type Tape } from './Tape';

const MINUTE = 60_000;

function candleOf(deals: Deal[]): Candle | null {
  const [first] = deals;
  if (!first) return null;
  const candle = { open: first.price, close: 0, high: 0, low: first.price, volume: 0 };
  for (const { price, amount } of deals) {
    candle.close = price;
    candle.high = Math.max(candle.high, price);
    candle.low = Math.min(candle.low, price);
    candle.volume += amount;
  }
  return candle;
}

function merge(one: Candle | null, other: Candle | null): Candle | null {
  if (!one || !other) return one ?? other;
  return {
    open: one.open,
    close: other.close,
    high: Math.max(one.high, other.high),
    low: Math.min(one.low, other.low),
    volume: one.volume + other.volume,
  };
}

type Options = {
  /** What strangers trade; nothing on a market that has none. */
  tape: Tape | null;
  /** Seconds: trading begins and ends. */
  from: number;
  to: number | null;
};

/**
 * Every deal that a market has seen up to `until`. Minutes in which all went as on the tape are
 * read from it; only those in which somebody else had a hand are written down.
 */
export class DealHistory {
  private readonly written = new Map<number, Deal[]>();
  /** For each level of `SPANS`, the spans that can't be read from the tape as a whole. */
  private readonly marked = SPANS.map(() => new Set<number>());
  /** Milliseconds: what happened up to here is known. */
  until: number;

  constructor(
    private readonly options: Options,
    now: number,
  ) {
    this.until = now;
    for (const edge of [options.from, options.to]) {
      if (edge !== null) this.mark(edge);
    }
  }

  isWritten(minute: number): boolean {
    return this.written.has(minute);
  }

  /** What strangers trade in a minute, whether or not it has come yet. */
  tapeDeals(minute: number): Deal[] {
    const { tape } = this.options;
    return tape && this.isTraded(minute) ? tape.deals(minute) : [];
  }

  /** The latest deal between strangers; nothing shortly after trading has begun. */
  lastOnTape(): Deal | undefined {
    const minute = Math.floor(this.until / MINUTE);
    return [...this.tapeDeals(minute - 1), ...this.tapeDeals(minute)].findLast(
      ({ at }) => at <= this.until,
    );
  }

  private isTraded(minute: number): boolean {
    const { from, to } = this.options;
    return minute * 60 >= from && (to === null || minute * 60 < to);
  }

  /** The deals of a minute so far, the oldest first. */
  deals(minute: number): Deal[] {
    const deals = this.written.get(minute) ?? this.tapeDeals(minute);
    return (minute + 1) * MINUTE <= this.until ? deals : deals.filter(({ at }) => at <= this.until);
  }

  /** Adds a deal that isn't on the tape, or comes in a minute that is written down. */
  write(deal: Deal): void {
    this.page(Math.floor(deal.at / MINUTE)).push(deal);
    this.until = Math.max(this.until, deal.at);
  }

  /** What is written down of a minute; from now on nothing else counts for it. */
  page(minute: number): Deal[] {
    let deals = this.written.get(minute);
    if (!deals) {
      deals = this.tapeDeals(minute).filter(({ at }) => at <= this.until);
      this.written.set(minute, deals);
      this.mark(minute * 60);
    }
    return deals;
  }

  /** Forgets what came after a moment: the clock was set back. */
  rewind(now: number): void {
    this.until = now;
    const present = Math.floor(now / MINUTE);
    for (const [minute, deals] of this.written) {
      if (minute > present) {
        this.written.delete(minute);
      } else if (minute === present) {
        this.written.set(
          minute,
          deals.filter(({ at }) => at <= now),
        );
      }
    }
  }

  /** The latest deals up to a moment, the newest first. */
  latest(count: number, until = this.until): Deal[] {
    const found: Deal[] = [];
    const last = Math.min(until, this.until);
    for (const minute of this.minutesBack(Math.floor(last / MINUTE))) {
      for (const deal of [...this.deals(minute)].reverse()) {
        if (deal.at <= last) found.push(deal);
        if (found.length === count) return found;
      }
    }
    return found;
  }

  /** The candle of everything from one moment until before another, in seconds. */
  range(from: number, to: number): Candle | null {
    const end = Math.min(to, Math.floor(this.until / 1000) + 1);
    let candle: Candle | null = null;
    let at = Math.max(from, this.options.from);
    while (at < end) {
      const level = SPANS.findIndex((span) => at % span === 0 && at + span <= to);
      if (level < 0) {
        const next = Math.min(to, (Math.floor(at / 60) + 1) * 60);
        candle = merge(candle, this.within(at, next));
        at = next;
      } else {
        candle = merge(candle, this.span(level, at / SPANS[level]!));
        at += SPANS[level]!;
      }
    }
    return candle;
  }

  /** Money traded in a minute, in ticks times steps. */
  money(minute: number): bigint {
    const { tape } = this.options;
    const isWhole = (minute + 1) * MINUTE <= this.until && !this.written.has(minute);
    if (tape && isWhole && this.isTraded(minute)) return BigInt(tape.money(minute));
    return this.deals(minute).reduce(
      (sum, { price, amount }) => sum + BigInt(price) * BigInt(amount),
      0n,
    );
  }

  private within(from: number, to: number): Candle | null {
    const deals = this.deals(Math.floor(from / 60));
    return candleOf(deals.filter(({ at }) => at >= from * 1000 && at < to * 1000));
  }

  private span(level: number, index: number): Candle | null {
    const length = SPANS[level]!;
    const { tape, from, to } = this.options;
    if ((index + 1) * length <= from || index * length * 1000 > this.until) return null;
    if (to !== null && index * length >= to && !this.marked[level]!.has(index)) return null;
    const isWhole = (index + 1) * length * 1000 <= this.until && !this.marked[level]!.has(index);
    if (isWhole) return tape?.candle(level, index) ?? null;
    if (level === MINUTE_LEVEL) return candleOf(this.deals(index));
    const count = length / SPANS[level + 1]!;
    let candle: Candle | null = null;
    for (let part = 0; part < count; part += 1) {
      candle = merge(candle, this.span(level + 1, index * count + part));
    }
    return candle;
  }

  private mark(seconds: number): void {
    SPANS.forEach((span, level) => {
      this.marked[level]!.add(Math.floor(seconds / span));
    });
  }

  /** Minutes that may hold deals, from one backwards. */
  private *minutesBack(from: number): Generator<number> {
    const { tape, from: opened, to } = this.options;
    if (!tape) {
      yield* [...this.written.keys()].filter((minute) => minute <= from).reverse();
      return;
    }
    const last = to === null ? from : Math.min(from, Math.ceil(to / 60));
    for (let minute = last; minute * 60 >= opened; minute -= 1) yield minute;
  }
}
