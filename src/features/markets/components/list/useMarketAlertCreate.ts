import type { MarketMeta } from '#/features/trade/core/market/MarketMeta';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

const SCREEN = 'AlertCreate';

/** Leads to a new price alert of a market; nothing where the app has no such screen. */
export function useMarketAlertCreate(
  onDidSelect: (() => void) | undefined,
): ((market: MarketMeta, assetType: string) => void) | undefined {
  const navigation = useNavigation();
  const root = navigation.getParent() ?? navigation;
  if (!root.getState()?.routeNames?.includes(SCREEN)) return undefined;
  return ({ market }, assetType) => {
    onDidSelect?.();
    navigation.navigate(SCREEN, { market, type: assetType });
  };
}
