import type { StyleProp, ViewStyle } from 'react-native';
import { noop } from '#/shared/other/core/noop';
import type { MarketMeta } from '../../core/market/MarketMeta';
import type { TradeRouteChange } from '../../core/route/TradeRoute';
import { tradeStoreActions } from '../../core/store/tradeStore';
import { type TradeMode, tradeModeIntoTab } from '../../core/TradeMode';
import { FavoritesCycle } from './FavoritesCycle';
import { TradeHeaderActions, TradeHeaderMarketMissing } from './TradeHeaderActions';
import { TradeHeaderActionsSkeleton } from './TradeHeaderActionsSkeleton';
import { TRADE_MORE_ROUTES, TradeMoreAction } from './TradeMoreModal';
import { MemoTabs } from './TradeTabs';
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
    const route = TRADE_MORE_ROUTES[action];
    if (route) navigation.navigate(route);
    if (action === TradeMoreAction.Alerts)
      navigation.navigate('Alerts', { market: market!.market });
    if (action === TradeMoreAction.Brackets) {
      navigation.navigate('TradeCollateralBrackets', { market: market!.market });
    }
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
