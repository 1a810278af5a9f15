import { noise } from './noise';
import type { Quote } from './OrderBook';

/** Prices for each power of ten of the distance from the best one. */
const PER_DECADE = 90;
const DECADES = 6;
/** Nobody offers farther than this share of the price away. */
const REACH = 0.4;

type Terms = {
  seed: number;
  isBuy: boolean;
  /** The best price, in ticks. */
  best: number;
  /** The steps of an ordinary offer near it. */
  size: number;
  /** Seconds. */
  now: number;
};

/**
 * What the market makers offer on one side of the book: many prices near the best one, fewer and
 * larger offers farther away. An offer belongs to its price, so most stay as they are while the
 * best price moves; each changes its amount every few seconds.
 */
export function makerQuotes({ seed, isBuy, best, size, now }: Terms): Quote[] {
  const quotes: Quote[] = [];
  const reach = isBuy ? Math.min(best - 1, best * REACH) : best * REACH;
  const amountAt = (price: number, distance: number) => {
    const life = 2 + 28 * noise(seed + 1, price);
    const epoch = Math.floor(now / life);
    const luck = noise(seed + 2 + epoch * 13, price);
    const growth = 1 + Math.log10(1 + distance) * 0.6;
    return Math.max(1, Math.round(size * growth * (0.08 + 2.4 * luck ** 3)));
  };
  quotes.push([best, amountAt(best, 0)]);
  for (let decade = 0; decade < DECADES; decade += 1) {
    const stride = 10 ** decade;
    const start = decade === 0 ? 1 : PER_DECADE * (stride / 10) + 10;
    const end = Math.min(PER_DECADE * stride + 10, reach);
    const from = isBuy ? best - end : best + start;
    const to = isBuy ? best - start : best + end;
    for (let slot = Math.ceil(from / stride); slot * stride <= to; slot += 1) {
      const price = slot * stride + Math.floor(noise(seed + decade, slot) * stride);
      const distance = Math.abs(price - best);
      const isIn = price <= to && distance >= start;
      if (isIn && (decade > 0 || noise(seed + 3, price) < 0.7)) {
        quotes.push([price, amountAt(price, distance)]);
      }
    }
  }
  return quotes;
}
