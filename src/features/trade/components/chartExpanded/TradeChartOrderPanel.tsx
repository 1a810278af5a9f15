/*
 * Lays the order form out as a 375-point panel that can be dragged off to the right. The grip and
 * the title both feed one live drag value, from which the panel's shift is computed. Letting go
 * far enough, or going back, ends in the same close call with a different method for analytics.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Styles, Text, useStyles } from '#/shared/designSystem';
import { useModalBackHandler } from '#/shared/designSystem/components/modal/useModalBackHandler';
import { restTransition } from '#/shared/designSystem/core/style/restTransition';
import { useLiveStyle } from '#/shared/designSystem/core/style/useLiveStyle';
import { t } from '#/shared/localization/t';
import { liveMake } from '#/shared/other/core/live';
import {
  TradeCaptureChartOrderCloseMethod,
  TradeCaptureViewMode,
} from '../../utils/analytics/tradeCaptureSources';
import { TradeChartOrderForm } from '../chartOrder/TradeChartOrderForm';
import { TradeChartOrderScroll } from '../chartOrder/TradeChartOrderScroll';
import { tradeChartOrderClose } from '../chartOrder/tradeChartOrderClose';
import { useHandleDrag } from '../chartOrder/useHandleDrag';

/** How far to the right the panel must be dragged to close, in points. */
const TRADE_CHART_ORDER_PANEL_CLOSE_DISTANCE = 80;

/**
 * Kept outside the component so that both drags are given the same object on each render.
 */
const SIDEWAYS = { isSideways: true };

/** The order that is prepared on the expanded chart, beside it. */
export function TradeChartOrderPanel({ market, mode }: { market: MarketMeta; mode: TradeMode }) {
  const styles = useStyles(sheet);
  useModalBackHandler(
    () =>
      tradeChartOrderClose(TradeCaptureChartOrderCloseMethod.Back, TradeCaptureViewMode.Horizontal),
    true,
  );

  const panel = useRef<View>(null);
  const handle = useRef<View>(null);
  const title = useRef<View>(null);
  // Null means that no drag is going on. The lazy initialiser makes one live value per mount,
  // shared by the two drags and the style below.
  const [drag] = useState(() => liveMake<number | null>(null));
  // The limit itself doesn't close: a drop at 80 returns early, one at 81 closes.
  const drop = (distance: number) => {
    if (distance <= TRADE_CHART_ORDER_PANEL_CLOSE_DISTANCE) return;
    tradeChartOrderClose(TradeCaptureChartOrderCloseMethod.Swipe, TradeCaptureViewMode.Horizontal);
  };
  // Either area moves the whole panel, because both write to the same value and end in the same
  // drop.
  useHandleDrag(handle, drag, drop, SIDEWAYS);
  useHandleDrag(title, drag, drop, SIDEWAYS);
  // A drag of 50 gives translateX(50px) with no transition, so the panel stays under the finger. A
  // pull to the left, say -20, is held at 0. When the value turns null the panel goes back to 0
  // over the resting transition.
  useLiveStyle(panel, drag, (distance) => ({
    transform: `translateX(${Math.max(0, distance ?? 0)}px)`,
    transition: distance === null ? restTransition('transform', 200) : 'none',
  }));

  return (
    <View ref={panel} style={styles.panel} testID="TradeChartOrderPanel">
      <View ref={handle} style={styles.handle}>
        <View style={styles.bar} />
      </View>
      <View style={styles.body}>
        <View ref={title} style={styles.title}>
          <Text variant="h4">{t('chart.order.title')}</Text>
        </View>
        <TradeChartOrderScroll
          contentContainerStyle={{ gap: 8, paddingBottom: 8 }}
          style={{ flex: 1, marginBottom: 12 }}
        >
          <TradeChartOrderForm
            market={market}
            mode={mode}
            viewMode={TradeCaptureViewMode.Horizontal}
          />
        </TradeChartOrderScroll>
      </View>
    </View>
  );
}

/**
 * The body keeps at least 12 points on the right and grows with the safe area: an inset of 44
 * gives 44, an inset of 0 gives 12.
 */
const sheet = Styles.create(({ insets: { safeArea }, theme: { color } }) => ({
  panel: {
    backgroundColor: color.bgLayer1,
    borderBottomLeftRadius: 16,
    borderTopLeftRadius: 16,
    flexDirection: 'row',
    width: 375,
  },
  handle: { alignItems: 'center', cursor: 'grab', justifyContent: 'center', width: 16 } as object,
  bar: { backgroundColor: color.accentBlackInvert, borderRadius: 2, height: 40, width: 3 },
  body: { flex: 1, minWidth: 0, paddingRight: Math.max(12, safeArea.right) },
  title: { paddingBottom: 8, paddingTop: 16 },
}));
