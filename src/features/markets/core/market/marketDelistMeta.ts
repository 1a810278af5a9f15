/*
 * Turns a market's delisting time, given in seconds, into a date; null and 0 both give undefined.
 */
import { dateFromSeconds } from '#/shared/time/date';
import type { MarketMeta } from './MarketMeta';

export type MarketDelistMeta = { market: string; date: Date };

export function marketDelistMetaMake({
  delistAt,
  market,
}: Pick<MarketMeta, 'delistAt' | 'market'>): MarketDelistMeta | undefined {
  return delistAt ? { date: dateFromSeconds(delistAt), market } : undefined;
}
