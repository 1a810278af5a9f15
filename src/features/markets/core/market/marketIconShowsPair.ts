import type { MarketMeta } from './MarketMeta';

/** Futures are known by what they follow; pairs show both currencies. */
export function marketIconShowsPair({
  isFutures,
  moneyImage,
  stockImage,
}: Pick<MarketMeta, 'isFutures' | 'moneyImage' | 'stockImage'>): boolean {
  return !isFutures && stockImage !== '' && moneyImage !== '';
}
