/*
 * Gives a component the pushed premium index while the market is a futures market and the caller
 * wants it.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import type { TradePremiumIndex } from './TradePremiumIndex';
import { tradePremiumIndexQuery } from './tradePremiumIndexQuery';

/** The live premium index of a futures market; other markets have none. */
export function usePremiumIndex(
  { isFutures, tradeMarketName }: Pick<MarketMeta, 'isFutures' | 'tradeMarketName'>,
  { enabled = true }: { enabled?: boolean } = {},
): TradePremiumIndex | undefined {
  // Also guards the query's creation, so other markets don't subscribe.
  const isLive = isFutures && enabled;
  const { data } = useQueryRealtime<TradePremiumIndex>(
    isLive ? tradePremiumIndexQuery(tradeMarketName) : queryConfigSkip(),
  );
  // Checked again, so that the result doesn't depend on what a skipped query returns.
  return isLive ? data : undefined;
}
