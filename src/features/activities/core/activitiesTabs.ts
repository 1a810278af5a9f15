/*
 * Decides which activities tabs are offered and which trading tab their buttons lead to. Showing a
 * tab takes a visible feature, while leading to a trade takes an enabled one, so a tab can appear
 * without its button.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsEnabled, featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { ActivitiesTab } from './ActivitiesTab';

/** In the order of the screen. */
export const activitiesTabs: readonly ActivitiesTab[] = [
  ActivitiesTab.Orders,
  ActivitiesTab.CollateralOrders,
  ActivitiesTab.Positions,
  ActivitiesTab.Borrows,
  ActivitiesTab.Lending,
  ActivitiesTab.Bots,
];

function activitiesTabFeatureIsVisible(tab: ActivitiesTab, features: FeatureMap): boolean {
  switch (tab) {
    case ActivitiesTab.Orders:
      return true;
    case ActivitiesTab.CollateralOrders:
    case ActivitiesTab.Positions:
      // One of the two is enough, as these pages serve both kinds of trading.
      return featureIsVisible(features.margin) || featureIsVisible(features.futures);
    case ActivitiesTab.Borrows:
      return featureIsVisible(features.borrow);
    case ActivitiesTab.Lending:
      return featureIsVisible(features.earn);
    case ActivitiesTab.Bots:
      return featureIsVisible(features.tradingBot);
    default:
      // A tab added without a case of its own stays hidden.
      return false;
  }
}

export function useActivitiesVisibleTabs(): ActivitiesTab[] {
  const features = useAppFeatures();
  // Filtering keeps the screen's order. Orders always pass, so the result is never empty.
  return activitiesTabs.filter((tab) => activitiesTabFeatureIsVisible(tab, features));
}

/** The tab that was asked for, as long as it is offered. */
export function activitiesTabFromParam(
  param: string | undefined,
  tabs: readonly ActivitiesTab[],
): ActivitiesTab {
  // With `bots` asked for but not offered, the answer is `orders`; the same goes for an unknown or
  // absent parameter.
  return tabs.find((tab) => tab === param) ?? ActivitiesTab.Orders;
}

/** Where a position can be opened. */
export function activitiesCollateralTradeTab({
  futures,
  margin,
}: FeatureMap): TradeTab | undefined {
  // Margin wins when both are enabled.
  if (featureIsEnabled(margin)) return TradeTab.Margin;
  return featureIsEnabled(futures) ? TradeTab.Futures : undefined;
}

/** Where an order of the kind can be placed. */
export function activitiesOrdersTradeTab(
  kind: TradeMode,
  features: FeatureMap,
): TradeTab | undefined {
  // Spot is returned without asking the features, so it is never `undefined`.
  return kind === TradeMode.Spot ? TradeTab.Spot : activitiesCollateralTradeTab(features);
}
