import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { tradeModeIntoFeature } from '../market/marketTradeMode';
import { MarketListTab, marketListTabIntoTradeMode } from './MarketListTab';

/** The favourites, and a tab for each way to trade that the account has. */
export function useMarketListTabs(): MarketListTab[] {
  const features = useAppFeatures();
  return Object.values(MarketListTab).filter((tab) => {
    const mode = marketListTabIntoTradeMode(tab);
    return !mode || !featureIsHidden(tradeModeIntoFeature(mode, features));
  });
}
