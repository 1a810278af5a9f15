import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useLastDeal } from '../deals/useLastDeal';
import { usePremiumIndex } from '../funding/usePremiumIndex';

/** The index price of a futures market, and the price of its last deal until that has come. */
export function useIndexPrice(
  market: Pick<MarketMeta, 'isFutures' | 'tradeMarketName'>,
  { enabled = true } = {},
): string | undefined {
  const index = usePremiumIndex(market, { enabled });
  const isWaiting = market.isFutures && enabled && !index;
  const deal = useLastDeal(market.tradeMarketName, { enabled: isWaiting });
  return index?.indexPrice ?? deal?.price;
}
