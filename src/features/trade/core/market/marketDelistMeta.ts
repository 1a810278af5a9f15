/*
 * Turns a market's delisting time from seconds into a `Date`.
 */
import type { MarketMeta } from './MarketMeta';

export type MarketDelistMeta = { market: string; date: Date };

export function marketDelistMetaMake({
  delistAt,
  market,
}: Pick<MarketMeta, 'delistAt' | 'market'>): MarketDelistMeta | undefined {
  // Without a time, or with 0, there is no delisting.
  return delistAt ? { date: new Date(delistAt * 1000), market } : undefined;
}
