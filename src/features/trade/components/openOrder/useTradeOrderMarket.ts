import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';

/** The market of an order; guessed from its name until the record is there. */
export function useTradeOrderMarket(marketName: string): MarketMeta {
  const { data } = useMarketMeta(marketName);
  return data ?? marketMetaGuess(marketName);
}
