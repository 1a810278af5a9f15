/*
 * Presents the chart's order form in a sheet that can be dragged between heights and closed by a
 * swipe or by going back. The area is measured first; its height and the share that the form needs
 * go to useSheetSnap, which answers with a live place. Three live styles follow that place
 * together: the sheet's shift, the title's height and opacity, and the margin under the body.
 * Touches outside the sheet pass through to what lies behind.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { focusLead } from '#/platform/focus';
import { OVERFLOW_CLIP } from '#/platform/overflowClip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  keyboardHeight,
  MODAL_BORDER_RADIUS,
  MODAL_INSET_MIN,
  MODAL_PADDING_TOP,
  StyleBreakpoint,
  Styles,
  screenInsetFromSafeArea,
  Text,
  useStore,
  useStyleBreakpoint,
  useStyles,
} from '#/shared/designSystem';
import { useModalBackHandler } from '#/shared/designSystem/components/modal/useModalBackHandler';
import { restTransition } from '#/shared/designSystem/core/style/restTransition';
import { useLiveStyle } from '#/shared/designSystem/core/style/useLiveStyle';
import { t } from '#/shared/localization/t';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { tradeModeIsHedge } from '../../core/chartOrder/tradeChartOrderMarketState';
import { tradeChartOrderStore } from '../../core/chartOrder/tradeChartOrderStore';
import { tradePositionModeQuery } from '../../core/position/tradePositionModeQuery';
import {
  TradeCaptureChartOrderCloseMethod,
  TradeCaptureViewMode,
} from '../../utils/analytics/tradeCaptureSources';
import { useViewSize } from '../orderBook/useViewSize';
import { TradeChartOrderForm } from './TradeChartOrderForm';
import { TradeChartOrderScroll } from './TradeChartOrderScroll';
import { tradeChartOrderClose } from './tradeChartOrderClose';
import { useSheetSnap } from './useSheetSnap';

/** The scrolling body of the order sheet, at least as tall as what is seen of it. A tap beside an input puts the keyboard away by itself. */
function TradeChartOrderSheetContent({ children }: { children: ReactNode }) {
  // The growing content lets a short form stretch to the full height of the scroll instead of
  // ending where its last field does.
  return (
    <TradeChartOrderScroll
      contentContainerStyle={{ flexGrow: 1, gap: 8, paddingBottom: 8 }}
      style={{ flex: 1, marginBottom: 12 }}
    >
      {children}
    </TradeChartOrderScroll>
  );
}

type TradeChartOrderProps = { market: MarketMeta; mode: TradeMode };

/**
 * Shared by the sheet, the title and the body, so that they come to rest at the same moment.
 */
const MOVE_DURATION = 250;
/**
 * The title's height when the sheet is full; in lower places it is scaled down from this.
 */
const TITLE_HEIGHT = 44;
/** Points of height below which a part of it would hide the amount. */
const PART_MIN = 500;

/** The share of the screen that the order's form needs; the chart keeps the rest. */
export function useTradeChartOrderShare(mode: TradeMode): number {
  // Both hooks run before the first return, as hooks must be called in the same order whatever the
  // mode is.
  const { data: positionMode } = useQuery(tradePositionModeQuery());
  // The share follows the chart form's state in the store; a form that isn't there yet counts as
  // having no take-profit or stop-loss.
  const isTpsl = useStore(
    tradeChartOrderStore,
    ({ forms }) => forms[TradeChartOrderSurface.Chart]?.isTpsl === true,
  );
  // Spot is decided first, so a switch left on in the store can't make its sheet taller: spot
  // gives 0.52 even with isTpsl set. In other modes the guards outweigh hedging, so a hedge order
  // with them gets 0.7, without them 0.64, and a plain one 0.58.
  if (mode === TradeMode.Spot) return 0.52;
  if (isTpsl) return 0.7;
  return tradeModeIsHedge(mode, positionMode) ? 0.64 : 0.58;
}

/** The sheet in which an order from the chart is finished; the chart above it stays in use. */
export function TradeChartOrder({ market, mode }: TradeChartOrderProps) {
  const styles = useStyles(sheet);
  const { onLayout, size } = useViewSize();
  // On a tablet the sheet takes a column of fixed width, and a low area opens it in full: a height
  // of 480 does, 500 doesn't. Until the size is known the answer is no.
  const isBesideChart = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  const { fullness, handle, place } = useSheetSnap({
    height: size?.height,
    isFullFirst: isBesideChart && !!size && size.height < PART_MIN,
    onClose: () =>
      tradeChartOrderClose(TradeCaptureChartOrderCloseMethod.Swipe, TradeCaptureViewMode.Vertical),
    share: useTradeChartOrderShare(mode),
  });
  useModalBackHandler(
    () =>
      tradeChartOrderClose(TradeCaptureChartOrderCloseMethod.Back, TradeCaptureViewMode.Vertical),
    true,
  );

  const sheetRef = useRef<View>(null);
  const title = useRef<View>(null);
  const body = useRef<View>(null);
  // Runs once after mounting, when the ref is already filled.
  useEffect(() => focusLead(sheetRef.current), []);
  // While a finger holds the sheet each change must show at once; a transition would make it lag
  // behind.
  const motion = (isResting: boolean) =>
    isResting ? restTransition('all', MOVE_DURATION) : 'none';
  // Before the area is measured, top can't be used yet, so the sheet waits its own height lower,
  // out of sight.
  useLiveStyle(sheetRef, place, ({ isResting, top }) => ({
    transform: size ? `translateY(${top}px)` : 'translateY(100%)',
    transition: motion(isResting),
  }));
  // At a fullness of 0.5 the title is 22 points high and half transparent; at 0 it takes no room.
  useLiveStyle(title, place, ({ isResting, top }) => ({
    height: `${TITLE_HEIGHT * fullness(top)}px`,
    opacity: `${fullness(top)}`,
    transition: motion(isResting),
  }));
  // The sheet is as tall as the area and is only shifted, so its lowest part hangs outside. The
  // margin takes the same length off the body: with a top of 300 in an area of 800, the body ends
  // 300 higher and the end of the form stays reachable.
  useLiveStyle(body, place, ({ isResting, top }) => ({
    marginBottom: `${top}px`,
    transition: motion(isResting),
  }));

  // Layouts are skipped while the keyboard is open, so the sheet keeps the size measured without
  // it. The box-none setting leaves the free part of the area to the views behind.
  return (
    <View
      onLayout={(event) => keyboardHeight.get() === 0 && onLayout(event)}
      pointerEvents="box-none"
      style={styles.area}
    >
      <View
        aria-label={t('chart.order.title')}
        ref={sheetRef}
        role="region"
        style={styles.sheet}
        testID="TradeChartOrder"
      >
        <View ref={handle} style={styles.handle} testID="TradeChartOrderHandle">
          <View style={styles.indicator} />
        </View>
        <View ref={title} style={styles.title}>
          <Text variant="h4">{t('chart.order.title')}</Text>
          <MarketPairName market={market} />
        </View>
        <View ref={body} style={styles.body}>
          <TradeChartOrderSheetContent>
            <TradeChartOrderForm
              market={market}
              mode={mode}
              viewMode={TradeCaptureViewMode.Vertical}
            />
          </TradeChartOrderSheetContent>
        </View>
      </View>
    </View>
  );
}

/**
 * The hidden overflow cuts the body at the rounded corners and the title while it shrinks. The
 * body's zero minHeight lets it become lower than its content, which then scrolls.
 */
const sheet = Styles.create(({ bp, insets, theme }) => ({
  area: { ...Styles.absoluteFill, overflow: OVERFLOW_CLIP },
  sheet: {
    alignSelf: 'flex-end',
    backgroundColor: theme.color.bgLayer1,
    borderTopLeftRadius: MODAL_BORDER_RADIUS,
    borderTopRightRadius: MODAL_BORDER_RADIUS,
    height: '100%',
    overflow: 'hidden',
    paddingBottom: screenInsetFromSafeArea(12, insets.safeArea.bottom),
    paddingLeft: insets.left,
    paddingRight: insets.right,
    ...theme.shadow.l,
    // Beside the chart, where there is room for both.
    width: bp === StyleBreakpoint.Tablet ? 375 : '100%',
  },
  handle: {
    alignItems: 'center',
    cursor: 'grab',
    height: MODAL_PADDING_TOP,
    paddingTop: MODAL_INSET_MIN,
  } as object,
  indicator: {
    backgroundColor: theme.color.accentBlackInvert,
    borderRadius: 2,
    height: 3,
    width: 40,
  },
  title: { alignItems: 'center', flexDirection: 'row', gap: 8, overflow: 'hidden' },
  body: { flex: 1, minHeight: 0 },
}));
