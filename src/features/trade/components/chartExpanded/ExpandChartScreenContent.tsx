/*
 * Lays out the full-screen chart with the interval choice below it and, at the right, either the
 * buttons or the order panel. One exit function serves both ways out: the context hands it to
 * nested controls, and useSideways calls it when the phone is turned upright. While mounted, the
 * screen also stays subscribed to the market's deal history.
 */
import Minimize from 'lucide-react-native/icons/minimize';
import { useEffect, useEffectEvent } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { orientationSubscribe } from '#/platform/orientation';
import { orientationLockSideways } from '#/platform/orientationLock';
import { querySubscribe } from '#/shared/api/core/query/querySubscribe';
import { ButtonIcon, ButtonPlainPrimary, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { tradeChartRotationEnabled } from '../../core/chart/display/tradeChartRotationEnabled';
import { useMarketInterval } from '../../core/chart/interval/useMarketInterval';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';
import { tradeStoreActions } from '../../core/store/tradeStore';
import { TradeCaptureViewMode } from '../../utils/analytics/tradeCaptureSources';
import { ExpandIntervalSelect } from '../chart/ExpandIntervalSelect';
import { IndicatorsButton } from '../chart/IndicatorsButton';
import {
  useTradeChartOrderFormPreload,
  useTradeChartOrderRecord,
} from '../chartOrder/TradeChartOrderForm';
import { TradeChartHost } from '../chartScreen/TradeChartHost';
import { ExpandChartExitContext, useExpandChartExit } from './ExpandChartExitContext';
import { ExpandOrderSettings } from './ExpandOrderSettings';
import { ExpandStyleSelect } from './ExpandStyleSelect';
import { TradeChartOrderPanel } from './TradeChartOrderPanel';

/**
 * Gets its exit from the context, so it must be rendered inside the provider below; elsewhere a
 * press would do nothing.
 */
function RollUpChartButton({ style }: { style?: StyleProp<ViewStyle> }) {
  const exit = useExpandChartExit();
  return (
    <ButtonIcon
      accessibilityLabel={t('chart.settings.fullScreenLeave')}
      Button={ButtonPlainPrimary}
      Icon={Minimize}
      onPress={exit}
      style={style}
      testID="MinimizeChart"
    />
  );
}

/** The chart on the whole screen, its controls along the edges. */
export function ExpandChartScreenContent({
  market,
  mode,
}: {
  market: MarketMeta;
  mode: TradeMode;
}) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const interval = useMarketInterval(market.market);
  // An order record for this market swaps the button column, the minimize button with it, for the
  // order panel.
  const isOrdering = useTradeChartOrderRecord(market) !== undefined;
  useTradeChartOrderFormPreload();
  // The focus check keeps a turn of the phone, or a second call, from going back when another
  // screen is in front.
  const exit = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  useSideways(exit);
  // The returned function ends the subscription, so a change of market drops the old history
  // before the new one is followed.
  useEffect(
    () => querySubscribe(tradeDealHistoryQuery(market.tradeMarketName)),
    [market.tradeMarketName],
  );
  return (
    <ExpandChartExitContext value={exit}>
      <View style={styles.screen}>
        <View style={styles.main}>
          <TradeChartHost market={market} mode={mode} viewMode={TradeCaptureViewMode.Horizontal} />
          <ExpandIntervalSelect
            interval={interval}
            market={market.market}
            onSelect={(next) => tradeStoreActions().setInterval(market.market, next)}
            style={styles.intervals}
          />
        </View>
        {isOrdering ? (
          <TradeChartOrderPanel market={market} mode={mode} />
        ) : (
          <View style={styles.buttons}>
            <RollUpChartButton />
            <IndicatorsButton market={market} />
            <ExpandStyleSelect />
            <ExpandOrderSettings />
          </View>
        )}
      </View>
    </ExpandChartExitContext>
  );
}

/** On phones the large chart lies sideways, and goes when the phone is turned upright again. */
function useSideways(exit: () => void): void {
  // Exit is a new function on every render; the effect event calls the latest one while the effect
  // below runs just once per mount.
  const handleTurn = useEffectEvent((isUpright: boolean) => {
    if (isUpright) exit();
  });
  useEffect(() => {
    // Where rotation is off, the orientation is neither locked nor listened to.
    if (!tradeChartRotationEnabled()) return undefined;
    const unlock = orientationLockSideways();
    const unsubscribe = orientationSubscribe((orientation) =>
      handleTurn(orientation === 'portrait'),
    );
    // The listener goes first, so that a turn following the unlock no longer calls exit.
    return () => {
      unsubscribe();
      unlock();
    };
  }, []);
}

/**
 * The larger of inset and padding is taken, not their sum: a right inset of 44 gives 44, and none
 * gives 12. With minWidth 0 the chart can shrink to leave room for the column beside it.
 */
const sheet = Styles.create(({ insets: { safeArea } }) => ({
  screen: { flex: 1, flexDirection: 'row' },
  main: { flex: 1, gap: 4, minWidth: 0, paddingBottom: Math.max(8, safeArea.bottom) },
  intervals: { flexGrow: 0, marginHorizontal: 16 },
  buttons: {
    alignItems: 'center',
    gap: 20,
    paddingHorizontal: 12,
    paddingRight: Math.max(12, safeArea.right),
    paddingTop: 12,
  },
}));
