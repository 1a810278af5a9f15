import type { MarketMeta } from '../../core/market/MarketMeta';
import { marketMetaGuess } from '../../core/market/marketMetaGuess';
import { useMarketMeta } from '../../core/market/useMarketMeta';

/** The market of an order; guessed from its name until the record is there. */
export function useTradeOrderMarket(marketName: string): MarketMeta {
  const { data } = useMarketMeta(marketName);
  return data ?? marketMetaGuess(marketName);
}
