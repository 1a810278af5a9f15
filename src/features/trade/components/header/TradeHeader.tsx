import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { TabNavigation, TabSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { tradeModeIntoFeature } from '../../core/market/marketTradeMode';
import type { TradeRouteChange } from '../../core/route/TradeRoute';
import { tradeStoreActions } from '../../core/store/tradeStore';
import { TradeMode, tradeModeIntoTab } from '../../core/TradeMode';
import type { TradeTab } from '../../core/TradeTab';
import { FavoritesCycle } from './FavoritesCycle';
import { TradeHeaderActions, TradeHeaderMarketMissing } from './TradeHeaderActions';
import { TradeHeaderActionsSkeleton } from './TradeHeaderActionsSkeleton';
import { TradeMoreAction } from './TradeMoreModal';
import { tradeMoreModalPresent } from './tradeMoreModalPresent';
import { useTabNavigation } from './useTabNavigation';

type TradeHeaderProps = {
  /** The market is unknown or didn't load. */
  isMarketMissing?: boolean;
  /** Nothing while it loads. */
  market: MarketMeta | undefined;
  mode: TradeMode;
  /** Explains the screen once more. */
  onGuide: () => void;
  onRouteChange: (change: TradeRouteChange) => void;
  rowStyle?: StyleProp<ViewStyle>;
};

/** Where the user trades: the mode, the market, and the favourites to jump to. */
export function TradeHeader({
  isMarketMissing,
  market,
  mode,
  onGuide,
  onRouteChange,
  rowStyle,
}: TradeHeaderProps) {
  const navigation = useTabNavigation();
  const morePress = async () => {
    const action = await tradeMoreModalPresent({ market: market! });
    if (action === TradeMoreAction.FavoritesEdit) navigation.navigate('FavoriteMarkets');
    if (action === TradeMoreAction.FavoritesShow)
      tradeStoreActions().setFavoritesCycleVisible(true);
    if (action === TradeMoreAction.Guide) onGuide();
  };
  return (
    <>
      <MemoTabs
        onValueChange={(next) => onRouteChange({ mode: next })}
        selectedValue={tradeModeIntoTab(mode)}
        style={rowStyle}
      />
      {market ? (
        <TradeHeaderActions
          market={market}
          mode={mode}
          onMorePress={() => morePress().catch(noop)}
          onRouteChange={onRouteChange}
          style={rowStyle}
        />
      ) : isMarketMissing ? (
        <TradeHeaderMarketMissing mode={mode} onRouteChange={onRouteChange} style={rowStyle} />
      ) : (
        <TradeHeaderActionsSkeleton style={rowStyle} />
      )}
      <FavoritesCycle onSelectMarket={(name) => onRouteChange({ market: name })} style={rowStyle} />
    </>
  );
}

type MemoTabsProps = {
  onValueChange: (tab: TradeTab) => void;
  selectedValue: TradeTab;
  style?: StyleProp<ViewStyle>;
};

/** The ways to trade that the account has. */
export const MemoTabs = memo(function Tabs({ onValueChange, selectedValue, style }: MemoTabsProps) {
  const { t } = useTranslation();
  const features = useAppFeatures();
  const modes = Object.values(TradeMode).filter(
    (mode) => !featureIsHidden(tradeModeIntoFeature(mode, features)),
  );
  return (
    <TabNavigation.Container
      onValueChange={onValueChange}
      selectedValue={selectedValue}
      size="m"
      style={style}
      testID="Trade/tabs"
    >
      {modes.map((mode) => (
        <TabSimple
          key={mode}
          Tab={TabNavigation}
          testID={`Trade/tabs/${mode}`}
          title={t(`global.tradeMode.${mode}`)}
          value={tradeModeIntoTab(mode)}
        />
      ))}
    </TabNavigation.Container>
  );
});
