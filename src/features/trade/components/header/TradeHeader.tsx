import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type TradeMode, tradeModeIntoTab } from '#/features/markets/core/market/TradeMode';
import {
  BaseBone,
  BoneText,
  modalLazy,
  modalPresent,
  Skeleton,
  Styles,
} from '#/shared/designSystem';
import type { TradeRouteChange } from '../../core/route/TradeRoute';
import { tradeStoreActions } from '../../core/store/tradeStore';
import { FavoritesCycle } from './FavoritesCycle';
import { TRADE_HEADER, TradeHeaderActions, TradeHeaderMarketMissing } from './TradeHeaderActions';
import { MemoTabs } from './TradeTabs';
import { TRADE_MORE_ROUTES, TradeMoreAction } from './tradeMore';
import { useTabNavigation } from './useTabNavigation';

const TradeMoreModal = modalLazy(() => import('./TradeMoreModal').then((m) => m.TradeMoreModal));

/** Keeps the place of the market's name and figures while the market loads. */
function TradeHeaderActionsSkeleton({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <Skeleton style={[styles.row, style]} testID="TradeHeaderSkeleton">
      <BaseBone style={styles.icon} />
      <View>
        <BoneText size="l" style={styles.name} />
        <BoneText size="xs" style={styles.change} />
      </View>
    </Skeleton>
  );
}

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
    // The screen beneath goes on: its strip of favourites shows what the star changes.
    const action = await modalPresent(TradeMoreModal, { market: market! }, { disableFreeze: true });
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
          onMorePress={morePress}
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

const styles = Styles.create({
  row: { ...TRADE_HEADER.row, gap: 8 },
  icon: { borderRadius: 16, height: 32, width: 32 },
  name: { width: 96 },
  change: { width: 48 },
});
