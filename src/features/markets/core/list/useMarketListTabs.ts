import { useQuery } from '#/shared/api/core/query/useQuery';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { marketListQuery } from '../market/api/marketListQuery';
import { marketCacheGetValues } from '../market/marketCache';
import { marketMetaIsTradeMode, tradeModeIntoFeature } from '../market/marketTradeMode';
import { MarketListTab, marketListTabIntoTradeMode } from './MarketListTab';

/**
 * The favourites, and a tab for each way to trade that the account has. An exchange that doesn't tell
 * which futures are TradFi lists them among the others.
 */
export function useMarketListTabs(): MarketListTab[] {
  const features = useAppFeatures();
  const markets = marketCacheGetValues(useQuery(marketListQuery()).data);
  return Object.values(MarketListTab).filter((tab) => {
    const mode = marketListTabIntoTradeMode(tab);
    if (!mode) return true;
    const isListed =
      markets.length === 0 || markets.some((market) => marketMetaIsTradeMode(market, mode));
    return isListed && !featureIsHidden(tradeModeIntoFeature(mode, features));
  });
}
