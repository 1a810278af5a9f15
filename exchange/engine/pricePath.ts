import type { Present } from './clock';
import { noise, seedOf } from './market/noise';

/** Something that has a price: a currency, or a commodity that futures follow. */
type Priced = {
  ticker: string;
  /** In USDT at the path's anchor. */
  price: number;
  /** Typical move of one day, as a share of the price. */
  volatility: number;
  /** Another ticker, whose every move it makes. */
  follows?: string;
};

/** Where the path passes through the listed price: 2025-01-01. */
const ANCHOR = 1_735_689_600;
const DAY = 86_400;
/** Waves from 2 seconds to some 50 days; together they wander as a market does, yet stay near. */
const PERIODS = Array.from({ length: 22 }, (_, index) => 2 * 2 ** index);
const WEIGHTS = PERIODS.map((period) => Math.sqrt(period / DAY));

function waveAt(seed: number, position: number): number {
  const step = Math.floor(position);
  const part = position - step;
  const weight = part * part * (3 - 2 * part);
  return 2 * (noise(seed, step) * (1 - weight) + noise(seed, step + 1) * weight) - 1;
}

function driftAt(seed: number, seconds: number): number {
  let sum = 0;
  for (let index = 0; index < PERIODS.length; index += 1) {
    sum += waveAt(seed + index * 7919, seconds / PERIODS[index]!) * WEIGHTS[index]!;
  }
  return sum;
}

/**
 * What everything is worth in USDT at any moment, past or present. It is a function of time, so
 * the past never has to be stored. The exchange's market makers quote around it; what people pay
 * comes from their orders.
 */
export class PricePath {
  private readonly paths: Map<string, Priced & { seed: number; origin: number }>;
  private readonly pins = new Map<string, number>();

  constructor(
    priced: Priced[],
    private readonly clock: Present,
  ) {
    this.paths = new Map(
      priced.map((each) => {
        const seed = seedOf(each.follows ?? each.ticker);
        return [each.ticker, { ...each, seed, origin: driftAt(seed, ANCHOR) }];
      }),
    );
  }

  /** The price in USDT now, or what a test holds it at. */
  priceNow(ticker: string): number {
    return this.pins.get(this.leaderOf(ticker)) ?? this.priceAt(ticker, this.clock.seconds());
  }

  /** The price in USDT at a time in seconds, as it would be if no test held it. */
  priceAt(ticker: string, seconds: number): number {
    const path = this.paths.get(ticker);
    if (!path) return 0;
    return path.volatility === 0
      ? path.price
      : path.price * Math.exp(path.volatility * (driftAt(path.seed, seconds) - path.origin));
  }

  /** Holds a price from now on; `null` lets it move again. */
  pricePin(ticker: string, price: number | null): void {
    if (price === null) this.pins.delete(ticker);
    else this.pins.set(ticker, price);
  }

  isPinned(...tickers: string[]): boolean {
    return tickers.some((ticker) => this.pins.has(this.leaderOf(ticker)));
  }

  /** The ticker whose price this one has: its own, unless it follows another. */
  leaderOf(ticker: string): string {
    return this.paths.get(ticker)?.follows ?? ticker;
  }
}
