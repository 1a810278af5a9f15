import type { Clock } from './clock';
import type { Currency } from './currencies';

/** Where the path passes through the currency's listed price: 2025-01-01. */
const ANCHOR = 1_735_689_600;
const DAY = 86_400;
/** Waves from 2 seconds to some 50 days; together they wander as a market does, yet stay near. */
const PERIODS = Array.from({ length: 22 }, (_, index) => 2 * 2 ** index);

/** A fixed number between -1 and 1 for each pair. */
function noiseAt(seed: number, step: number): number {
  let hash = Math.imul(seed ^ (step | 0), 0x9e3779b1) ^ Math.imul(step | 0, 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  hash = Math.imul(hash ^ (hash >>> 12), 0x297a2d39);
  return ((hash ^ (hash >>> 15)) >>> 0) / 0x7fffffff - 1;
}

function waveAt(seed: number, position: number): number {
  const step = Math.floor(position);
  const part = position - step;
  const weight = part * part * (3 - 2 * part);
  return noiseAt(seed, step) * (1 - weight) + noiseAt(seed, step + 1) * weight;
}

function seedOf(text: string): number {
  let seed = 2_166_136_261;
  for (const letter of text) {
    seed = Math.imul(seed ^ letter.charCodeAt(0), 16_777_619);
  }
  return seed;
}

/**
 * What each currency is worth in USDT at any moment, past or present. It is a function of time, so
 * the past never has to be stored. The exchange's market makers quote around it; what people pay
 * comes from their orders.
 */
export class PricePath {
  private readonly currencies: Map<string, Currency>;
  private readonly pins = new Map<string, { from: number; price: number | null }[]>();

  constructor(
    currencies: Currency[],
    private readonly clock: Clock,
  ) {
    this.currencies = new Map(currencies.map((currency) => [currency.ticker, currency]));
  }

  /** The price in USDT at a time in seconds; now when none is given. */
  priceAt(ticker: string, seconds = this.clock.seconds()): number {
    const currency = this.currencies.get(ticker);
    if (!currency) {
      return 0;
    }
    const pin = this.pins.get(ticker)?.findLast(({ from }) => from <= seconds);
    if (pin && pin.price !== null) {
      return pin.price;
    }
    const moved = this.driftAt(ticker, seconds) - this.driftAt(ticker, ANCHOR);
    return currency.price * Math.exp(currency.volatility * moved);
  }

  /** Holds a price from now on; `null` lets it move again. */
  pricePin(ticker: string, price: number | null): void {
    const pins = this.pins.get(ticker) ?? [];
    pins.push({ from: this.clock.seconds(), price });
    this.pins.set(ticker, pins);
  }

  private driftAt(ticker: string, seconds: number): number {
    const seed = seedOf(ticker);
    return PERIODS.reduce(
      (sum, period, index) =>
        sum + waveAt(seed + index * 7919, seconds / period) * Math.sqrt(period / DAY),
      0,
    );
  }
}
