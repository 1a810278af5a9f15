/*
 * Fills the panel beside the order form on tablets with three tabs, of which one is rendered at a
 * time. The chosen tab is local state and starts at the chart. Switching unmounts the previous
 * content, so whatever that content holds in its own state is lost and its cleanup runs. Chart and
 * book are wrapped as onboarding steps, while the deals are not.
 */
import { useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  SkeletonContext,
  SPACE,
  Styles,
  SvgKxt,
  type TabContainerProps,
  TabsSimple,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { TVChart } from '../../components/chartScreen/TVChart';
import { TradeChartDealList } from '../../components/deals/TradeChartDealList';
import { TradeOnboardingView } from '../../components/onboarding/TradeOnboardingView';
import { DepthAggregationSelect } from '../../components/orderBook/DepthAggregationSelect';
import { DepthBookContent } from '../../components/orderBook/DepthBookContent';
import { DepthBookHeader } from '../../components/orderBook/DepthBookHeader';
import { DepthRatio } from '../../components/orderBook/DepthRatio';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { tradeChartOrderStoreActions } from '../../core/chartOrder/tradeChartOrderStore';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import { useTradeOrderPrices } from '../../core/openOrder/useTradeOrderPrices';
import type { Side } from '../../core/Side';

/**
 * The order of the entries is the order of the tabs, and each value completes a translation key,
 * as "deals" does in "trade.tablet.tab.deals". A new entry therefore needs a text and a branch in
 * TradeTablet.
 */
const TradeTabletTab = { Chart: 'chart', Orderbook: 'orderbook', Deals: 'deals' } as const;
type TradeTabletTab = EnumValue<typeof TradeTabletTab>;

type TradeTabletProps = {
  bboSide: Side | undefined;
  /**
   * Required here, unlike in the phone's book: the desk mounts this component only once the market
   * is known.
   */
  market: MarketMeta;
  mode: TradeMode;
  style?: StyleProp<ViewStyle>;
};

/** Chart, order book or deals beside the order form. Only the chosen one is alive. */
export function TradeTablet({ bboSide, market, mode, style }: TradeTabletProps) {
  const [tab, setTab] = useState<TradeTabletTab>(TradeTabletTab.Chart);
  const { OrderBook, ViewChart } = TradeOnboardingStep;
  // Each tab is its own condition instead of a hidden view, which is what keeps the other two
  // unmounted. The surrounding view takes the remaining height, and the content is stretched over
  // it.
  return (
    <SkeletonContext>
      <View style={[styles.stack, style]} testID="TradeTablet">
        <TradeTabletTabs onValueChange={setTab} selectedValue={tab} />
        <View style={styles.fill}>
          {tab === TradeTabletTab.Chart && (
            <TradeOnboardingView mode={mode} step={ViewChart} style={Styles.absoluteFill}>
              <ChartPreviewTablet market={market} mode={mode} style={styles.fill} />
            </TradeOnboardingView>
          )}
          {tab === TradeTabletTab.Orderbook && (
            <TradeOnboardingView mode={mode} step={OrderBook} style={Styles.absoluteFill}>
              <DepthBookTablet bboSide={bboSide} market={market} style={styles.fill} />
            </TradeOnboardingView>
          )}
          {tab === TradeTabletTab.Deals && (
            <TradeChartDealList market={market} style={Styles.absoluteFill} />
          )}
        </View>
      </View>
    </SkeletonContext>
  );
}

/**
 * Leaves out children because TabsSimple builds the tabs from values and titleOf.
 */
function TradeTabletTabs(props: Omit<TabContainerProps<TradeTabletTab>, 'children'>) {
  // Props are spread after size but before the rest, so a caller can change the size but not the
  // values, titles or test ids.
  return (
    <TabsSimple
      size="m"
      {...props}
      tabTestID="Trade/tablet/tabs"
      titleOf={(tab) => t(`trade.tablet.tab.${tab}`)}
      values={Object.values(TradeTabletTab)}
    />
  );
}

function DepthBookTablet({ bboSide, market, style }: Omit<TradeTabletProps, 'mode'>) {
  // Sits in this component rather than in TradeTablet, so the order prices are followed only while
  // the book's tab is open.
  const orderPriceList = useTradeOrderPrices(market);
  // Only the book's content stretches; the selector, header and ratio around it keep their own
  // heights.
  return (
    <View style={[styles.stack, style]}>
      <DepthAggregationSelect market={market} />
      <DepthBookHeader market={market} />
      <DepthBookContent
        bboSide={bboSide}
        market={market}
        orderPriceList={orderPriceList}
        style={styles.fill}
      />
      <DepthRatio market={market} />
    </View>
  );
}

/** A price that is picked on it reaches the order form as one from the phone's preview does. */
function ChartPreviewTablet({ market, mode, style }: Omit<TradeTabletProps, 'bboSide'>) {
  const { color } = useTheme();
  // Shares its value with the surface that TradeScreenContent listens for, without which a picked
  // price would be ignored there.
  const surface = TradeChartOrderSurface.Preview;
  // The effect does nothing on mount and returns only a cleanup. Leaving the chart tab or the
  // tablet layout thus clears the chart order of this surface. The empty dependency list is enough
  // because surface is a constant.
  useEffect(() => () => tradeChartOrderStoreActions().clear(surface), []);
  // The watermark lies over the chart, so pointerEvents is "none" to let touches reach the chart
  // beneath.
  return (
    <View style={style}>
      <TVChart market={market} mode={mode} style={styles.fill} surface={surface} />
      <View pointerEvents="none" style={styles.watermark}>
        <SvgKxt height={20} mainColor={color.bgLayer3} width={20} />
      </View>
    </View>
  );
}

const styles = Styles.create({
  stack: { gap: SPACE.s },
  fill: { flex: 1 },
  watermark: { bottom: 36, left: 8, opacity: 0.5, position: 'absolute' },
});
