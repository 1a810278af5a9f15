import { type ComponentType, memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { tradeModeIntoFeature } from '#/features/markets/core/market/marketTradeMode';
import { tradeTabIntoMode } from '#/features/markets/core/market/TradeMode';
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import { TabNavigation, TabsSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { lazyPart } from '#/shared/other/core/lazyPart';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureGetCognara } from '#/shared/other/features/featureCombined';
import { type FeatureStatus, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

type TradeTabPage = {
  status: (features: FeatureMap) => FeatureStatus | undefined;
  /** Fills the screen below the tabs; make it with `lazyPart`. Without it the tab isn't offered. */
  Page?: ComponentType;
};

/** The tabs that other features fill, in place of the terminal. */
const PAGES: { readonly [Tab in TradeTab]?: TradeTabPage } = {
  [TradeTab.Bots]: {
    status: ({ tradingBot }) => tradingBot,
    Page: lazyPart(() => import('#/features/bots/list/BotsTradeTab').then((m) => m.BotsTradeTab)),
  },
  [TradeTab.Cognara]: {
    status: featureGetCognara,
    Page: lazyPart(() =>
      import('#/features/cognara/components/lists/CognaraTradeTab').then((m) => m.CognaraTradeTab),
    ),
  },
};

/** What such a tab shows; nothing while it is hidden or unfilled, and for the terminal's tabs. */
export function tradeTabPage(tab: TradeTab, features: FeatureMap): ComponentType | undefined {
  const entry = PAGES[tab];
  return entry && !featureIsHidden(entry.status(features)) ? entry.Page : undefined;
}

type MemoTabsProps = {
  /** Leaves out the tabs on which the user places no orders of their own. */
  isTerminalOnly?: boolean;
  onValueChange: (tab: TradeTab) => void;
  selectedValue: TradeTab;
  style?: StyleProp<ViewStyle>;
};

/** The ways to trade that the account has. */
export const MemoTabs = memo(function Tabs({ isTerminalOnly, ...container }: MemoTabsProps) {
  const features = useAppFeatures();
  const tabs = Object.values(TradeTab).filter((tab) => {
    const mode = tradeTabIntoMode(tab);
    return mode
      ? !featureIsHidden(tradeModeIntoFeature(mode, features))
      : !isTerminalOnly && tradeTabPage(tab, features);
  });
  return (
    <TabsSimple
      {...container}
      size="m"
      testID="Trade/tabs"
      Tab={TabNavigation}
      tabTestID="Trade/tabs"
      titleOf={(tab) => (tab in PAGES ? t(`trade.tab.${tab}`) : t(`global.tradeMode.${tab}`))}
      values={tabs}
    />
  );
});
