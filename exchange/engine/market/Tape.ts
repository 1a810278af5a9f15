import { noise } from './noise';

/** One executed trade. Prices are counted in ticks, amounts in steps. */
export type Deal = {
  /** Rises with time. */
  id: number;
  /** Milliseconds since 1970. */
  at: number;
  price: number;
  amount: number;
  /** Whether the taker bought. */
  isBuy: boolean;
};

/** Prices in ticks, the volume in steps. */
export type Candle = {
  open: number;
  close: number;
  high: number;
  low: number;
  volume: number;
};

/** Seconds of the spans that a tape is cut into, each a whole number of the next. */
export const SPANS = [86_400, 3600, 300, 60] as const;
/** Seconds between the prices that a span's highest and lowest one are taken from. */
const SAMPLES = [900, 300, 60, 60];
export const MINUTE_LEVEL = SPANS.length - 1;
const MINUTE = 60_000;
const ID_EPOCH = Date.UTC(2020, 0, 1);
const CACHE_SIZE = 400;

type TapeSource = {
  seed: number;
  /** The fair price in ticks at a time in seconds. */
  priceAt: (seconds: number) => number;
  /** Typical move of one day, as a share of the price. */
  volatility: number;
  /** Steps traded on an ordinary day. */
  volume: number;
  /** Deals in an ordinary minute; at least 4. */
  pace: number;
};

/** The id of the first deal at a moment; ids in between are free for other deals. */
export function dealIdAt(at: number): number {
  return Math.floor(at - ID_EPOCH) * 100;
}

/** Cuts a whole number into parts in proportion to weights; the parts add up to it exactly. */
function shares(whole: number, weights: number[]): number[] {
  let total = 0;
  for (const weight of weights) total += weight;
  let passed = 0;
  let given = 0;
  const parts = [];
  for (const weight of weights) {
    passed += weight;
    const upTo = Math.min(whole, Math.round((whole * passed) / total));
    parts.push(upTo - given);
    given = upTo;
  }
  return parts;
}

const clamp = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value));

/** A price that would leave the range turns back at its edge. */
function turnBack(value: number, low: number, high: number): number {
  const turned = value > high ? 2 * high - value : value < low ? 2 * low - value : value;
  return clamp(turned, low, high);
}

/**
 * What strangers trade on a market, at any time, past or present: a function of time, so that
 * nothing runs or is stored while nobody looks. It is made from the large to the small: a day's
 * candle is cut into hours, these into five minutes, minutes and single deals, and each part keeps
 * to what the whole has promised. So a year of candles costs no more than its days, and still every
 * candle is exactly the sum of its deals.
 */
export class Tape {
  private readonly parts = new Map<number, Candle[]>();
  private readonly ticks = new Map<number, number>();
  private readonly minutes = new Map<number, Deal[]>();

  constructor(private readonly source: TapeSource) {}

  /** The candle of a whole span: the `index`-th of its length since 1970. */
  candle(level: number, index: number): Candle {
    if (level === 0) return this.partsOf(-1, index)[0]!;
    const count = SPANS[level - 1]! / SPANS[level]!;
    return this.partsOf(level - 1, Math.floor(index / count))[index % count]!;
  }

  /** The deals of the `index`-th minute since 1970, the oldest first. */
  deals(index: number): Deal[] {
    const known = this.minutes.get(index);
    if (known) return known;
    if (this.minutes.size >= CACHE_SIZE) this.minutes.clear();
    const deals = this.dealsMake(index);
    this.minutes.set(index, deals);
    return deals;
  }

  private partsOf(level: number, index: number): Candle[] {
    const key = index * 8 + level + 1;
    const known = this.parts.get(key);
    if (known) return known;
    if (this.parts.size >= CACHE_SIZE) this.parts.clear();
    const parts = level < 0 ? [this.day(index)] : this.cut(this.candle(level, index), level, index);
    this.parts.set(key, parts);
    return parts;
  }

  private chance(level: number, index: number, purpose: number): number {
    return noise(this.source.seed + level * 101 + purpose * 7919, index);
  }

  private ticksAt(seconds: number): number {
    let ticks = this.ticks.get(seconds);
    if (ticks === undefined) {
      if (this.ticks.size >= 10 * CACHE_SIZE) this.ticks.clear();
      ticks = Math.max(2, Math.round(this.source.priceAt(seconds)));
      this.ticks.set(seconds, ticks);
    }
    return ticks;
  }

  /** The highest and the lowest price of a span: those of the path, and a little beyond. */
  private reach(level: number, index: number): { high: number; low: number } {
    const start = index * SPANS[level]!;
    const step = SAMPLES[level]!;
    let high = this.ticksAt(start);
    let low = high;
    for (let at = start + step; at <= start + SPANS[level]!; at += step) {
      const ticks = this.ticksAt(at);
      high = Math.max(high, ticks);
      low = Math.min(low, ticks);
    }
    const stray = this.source.volatility * Math.sqrt(step / SPANS[0]) * high * 0.6;
    return {
      high: high + Math.round(stray * this.chance(level, index, 1) ** 2),
      low: Math.max(1, low - Math.round(stray * this.chance(level, index, 2) ** 2)),
    };
  }

  private day(index: number): Candle {
    return {
      open: this.ticksAt(index * SPANS[0]),
      close: this.ticksAt((index + 1) * SPANS[0]),
      ...this.reach(0, index),
      volume: Math.round(this.source.volume * (0.6 + 0.8 * this.chance(0, index, 3))),
    };
  }

  /** Cuts a candle into those of its parts. */
  private cut(whole: Candle, level: number, index: number): Candle[] {
    const next = level + 1;
    const count = SPANS[level]! / SPANS[next]!;
    const first = index * count;
    const edges = Array.from({ length: count + 1 }, (_, part) => {
      if (part === 0) return whole.open;
      if (part === count) return whole.close;
      return turnBack(this.ticksAt((first + part) * SPANS[next]!), whole.low, whole.high);
    });
    const parts = edges.slice(1).map((close, part) => {
      const open = edges[part]!;
      const top = Math.max(open, close);
      const bottom = Math.min(open, close);
      const { high, low } = this.reach(next, first + part);
      return {
        open,
        close,
        high: clamp(high, top, whole.high),
        low: clamp(low, whole.low, bottom),
        volume: 0,
      };
    });
    // One part reaches the highest price of the whole, one the lowest.
    parts.reduce((best, part) => (part.high > best.high ? part : best)).high = whole.high;
    parts.reduce((best, part) => (part.low < best.low ? part : best)).low = whole.low;
    const weights = parts.map((_, part) => 0.4 + this.chance(next, first + part, 6) ** 2 * 2);
    shares(whole.volume, weights).forEach((volume, part) => {
      parts[part]!.volume = volume;
    });
    return parts;
  }

  /** Money traded in a minute, in ticks times steps. */
  money(index: number): number {
    const { prices, amounts } = this.trades(index);
    let money = 0;
    for (let deal = 0; deal < prices.length; deal += 1) money += prices[deal]! * amounts[deal]!;
    return money;
  }

  private dealsMake(index: number): Deal[] {
    const { prices, amounts } = this.trades(index);
    const { seed } = this.source;
    let before = prices[0];
    return prices.map((price, deal) => {
      const luck = noise(seed + 9 + deal * 31, index);
      const isBuy = price === before ? luck < 0.5 : price > before!;
      before = price;
      const at = Math.floor(index * MINUTE + ((deal + 0.9 * luck) / prices.length) * MINUTE);
      return { id: dealIdAt(at), at, price, amount: amounts[deal]!, isBuy };
    });
  }

  private trades(index: number): { prices: number[]; amounts: number[] } {
    const candle = this.candle(MINUTE_LEVEL, index);
    const { seed, pace } = this.source;
    const wanted = 4 + Math.floor(noise(seed + 7, index) * 2 * (pace - 4));
    const count = Math.min(wanted, candle.volume);
    const weights: number[] = [];
    for (let deal = 0; deal < count; deal += 1) {
      const luck = noise(seed + 8 + deal * 31, index);
      weights.push(0.02 + luck * luck * luck * luck);
    }
    const amounts = shares(candle.volume - count, weights);
    for (let deal = 0; deal < count; deal += 1) amounts[deal]! += 1;
    return { prices: this.pricesMake(candle, count, index), amounts };
  }

  /** From the first price to the last by way of the highest and the lowest. */
  private pricesMake({ open, close, high, low }: Candle, count: number, index: number): number[] {
    const { seed } = this.source;
    const inner = count - 2;
    const first = 1 + Math.floor(noise(seed + 12, index) * (inner - 1));
    const second = first + 1 + Math.floor(noise(seed + 13, index) * (inner - first));
    const isHighFirst = noise(seed + 11, index) < 0.5;
    const stops = [0, first, second, count - 1];
    const ends = [open, isHighFirst ? high : low, isHighFirst ? low : high, close];
    const prices = [open];
    for (let leg = 1; leg < stops.length; leg += 1) {
      const start = ends[leg - 1]!;
      const step = (ends[leg]! - start) / (stops[leg]! - stops[leg - 1]!);
      for (let deal = stops[leg - 1]! + 1; deal < stops[leg]!; deal += 1) {
        const sway = (noise(seed + 14 + deal * 31, index) - 0.5) * (high - low) * 0.4;
        const line = start + step * (deal - stops[leg - 1]!);
        prices.push(clamp(Math.round(line + sway), low, high));
      }
      prices.push(ends[leg]!);
    }
    return prices;
  }
}
