import { useLastDeal } from '#/features/bots/utils/useLastDeal';
import { usePremiumIndex } from '../funding/usePremiumIndex';
import type { MarketMeta } from '../market/MarketMeta';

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
