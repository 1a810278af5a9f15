/*
 * Shows one market with its chart and activity, and lets the user start an order from there.
 * `ChartScreen` turns the route's params into a market and a mode; `ChartScreenContent` draws them
 * once the market is known. Whether an order is being made, `isOrdering`, steers most of the
 * layout: the chart's height, the scrolling, the info above the chart and what stands at the
 * bottom. A phone has to make room for the order, while a tablet keeps its info and goes on
 * scrolling.
 */
import { useEffect, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type TradeMode, tradeModeIntoTab } from '#/features/markets/core/market/TradeMode';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { querySubscribe } from '#/shared/api/core/query/querySubscribe';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FullWidth,
  Screen,
  StyleBreakpoint,
  Styles,
  useStyleBreakpoint,
  useStyles,
} from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ListingComponent } from '../../components/chart/ListingComponent';
import { TradeChartMarketInfo } from '../../components/chart/TradeChartMarketInfo';
import {
  TradeChartOrder,
  useTradeChartOrderShare,
} from '../../components/chartOrder/TradeChartOrder';
import {
  useTradeChartOrderFormPreload,
  useTradeChartOrderRecord,
} from '../../components/chartOrder/TradeChartOrderForm';
import { ChartArea } from '../../components/chartScreen/ChartArea';
import { ChartMarketActivity } from '../../components/chartScreen/ChartMarketActivity';
import { ChartMarketMissing } from '../../components/chartScreen/ChartMarketMissing';
import { ChartOrderButtons } from '../../components/chartScreen/ChartOrderButtons';
import { ChartScreenHeader } from '../../components/chartScreen/ChartScreenHeader';
import { TradeChartTypeSelect } from '../../components/chartScreen/TradeChartTypeSelect';
import { useTradeTimeToListing } from '../../components/header/useTradeTimeToListing';
import { tradeModeIsHedge } from '../../core/chartOrder/tradeChartOrderMarketState';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { tradePositionModeQuery } from '../../core/position/tradePositionModeQuery';
import { tradeChartRouteMode } from '../../core/route/tradeChartRouteMode';
import { useChartScreenLeave } from './useChartScreenLeave';

/** A market: its chart, its order book and deals, and the way to an order. */
export function ChartScreen() {
  const { params } = useRoute<'Chart'>();
  // The route only names the market. Until its data is there, and also after a failure, the other
  // branch is drawn with the error and a way to retry.
  const { data: market, error, refetch } = useMarketMeta(params.market);
  return market ? (
    <FullWidth>
      <ChartScreenContent market={market} mode={tradeChartRouteMode(params.mode, market)} />
    </FullWidth>
  ) : (
    <ChartMarketMissing error={error} onRetry={refetch} testID="Chart" />
  );
}

type ContentProps = { market: MarketMeta; mode: TradeMode };

/**
 * Apart from `ChartScreen` because its hooks need a market on every render. A choice in the header
 * goes into the route's params and comes back as new props, so `market` may change while this
 * stays mounted.
 */
function ChartScreenContent({ market, mode }: ContentProps) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  // Zero or less means that the market is listed. Before that the listing takes the place of the
  // chart, the activity and the order buttons.
  const isListed = useTradeTimeToListing(market) <= 0;
  // Only undefined means that no order is being made; a record counts whatever it contains.
  const isOrdering = useTradeChartOrderRecord(market) !== undefined;
  useTradeChartOrderFormPreload();
  const navigateToTrade = useNavigateToTrade(market, mode);
  const chartStyle = useChartSize(mode, isOrdering);
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  const scroll = useScrollToOrder(isOrdering, isTablet);
  useChartScreenLeave(market.market);
  // Orders begin at the last price, whatever the screen shows.
  useEffect(
    () => querySubscribe(tradeDealHistoryQuery(market.tradeMarketName)),
    [market.tradeMarketName],
  );

  return (
    <Screen testID="Chart">
      <ChartScreenHeader
        market={market}
        mode={mode}
        onSelect={(choice) => navigation.setParams(choice)}
      />
      {isListed ? (
        <>
          <Screen.Content
            contentContainerStyle={styles.content}
            {...scroll}
            scrollEnabled={isTablet || !isOrdering}
          >
            <View style={styles.main}>
              {(isTablet || !isOrdering) && (
                <>
                  <TradeChartMarketInfo market={market} />
                  <TradeChartTypeSelect market={market} />
                </>
              )}
              <Screen.RemoveInsets noHorizontal style={chartStyle}>
                <ChartArea market={market} mode={mode} style={styles.fill} />
              </Screen.RemoveInsets>
            </View>
            <ChartMarketActivity market={market} mode={mode} style={styles.activity} />
          </Screen.Content>
          {isOrdering ? (
            <TradeChartOrder market={market} mode={mode} />
          ) : (
            <ChartOrderButtons market={market} mode={mode} navigateToTrade={navigateToTrade} />
          )}
        </>
      ) : (
        <Screen.Content>
          <ListingComponent listingTimestamp={market.spottedAt} ticker={market.stockTicker} />
        </Screen.Content>
      )}
    </Screen>
  );
}

/**
 * Limits a phone's chart while no order is made; half the window reaches it from a height of 840
 * on.
 */
const CHART_HEIGHT_MAX = 420;
const HEADER = 48;

/**
 * On phones the chart fits above the sheet of an order, so that all of it stays in sight. It takes no
 * more than half of a low screen: fingers on it move the chart, so there must be room to scroll by.
 */
function useChartSize(mode: TradeMode, isOrdering: boolean): ViewStyle {
  const { height } = useWindowDimensions();
  const share = useTradeChartOrderShare(mode);
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  // Here the chart stands beside the activity, not above a sheet, so it fills its column.
  if (isTablet) return { flex: 1 };
  // `share` is the part of the room below the header that the order takes. At a height of 848 and
  // a share of 0.6 the chart gets 800 × 0.4 = 320.
  const heightAbove = (height - HEADER) * (1 - share);
  return { height: Math.round(isOrdering ? heightAbove : Math.min(CHART_HEIGHT_MAX, height / 2)) };
}

/** An order's price is on the chart, at the top. Afterwards a phone's page stands where it stood before. */
function useScrollToOrder(isOrdering: boolean, isTablet: boolean) {
  const ref = useRef<ScrollView>(null);
  // A ref and not state, since it changes with the scroll events and nothing drawn depends on it.
  const place = useRef(0);
  // With the page at 300, an order keeps 300 in `y` and scrolls to 0; when the order ends, the
  // cleanup scrolls back to 300. A tablet gets no cleanup and stays where it is.
  useEffect(() => {
    if (!isOrdering) return;
    const y = place.current;
    ref.current?.scrollTo({ y: 0 });
    // The cleanup also runs when the screen goes away, and the scroll view may be gone by then,
    // hence the `?.`.
    if (!isTablet) return () => ref.current?.scrollTo({ animated: false, y });
  }, [isOrdering, isTablet]);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    place.current = nativeEvent.contentOffset.y;
  };
  // No position is recorded during an order, or the jump to the top would overwrite the place to
  // return to.
  return { onScroll: isOrdering ? undefined : onScroll, ref };
}

/** Leads back to the tabs and shows the market on the trade screen. */
function useNavigateToTrade(market: MarketMeta, mode: TradeMode) {
  const navigation = useNavigation();
  const { data: positionMode } = useQuery(tradePositionModeQuery());
  // In hedge mode the side of the pressed button is dropped and the form gets `Open`. Until the
  // position mode is loaded, `tradeModeIsHedge` has to decide with undefined.
  return (side: TradeFormSide) =>
    navigation.popTo('Tabs', {
      screen: 'Trade',
      params: {
        market: market.market,
        mode: tradeModeIntoTab(mode),
        side: tradeModeIsHedge(mode, positionMode) ? TradeFormSide.Open : side,
      },
    });
}

/**
 * On a tablet the activity is a column 343 wide and the chart takes the rest. On a phone they are
 * stacked, and the activity has a fixed height within the scrolling page.
 */
const sheet = Styles.create(({ bp }) => {
  const isTablet = bp === StyleBreakpoint.Tablet;
  return {
    content: isTablet ? { flexDirection: 'row' } : { gap: 16, paddingBottom: 16 },
    main: { flex: isTablet ? 1 : undefined, gap: 12 },
    fill: { flex: 1 },
    activity: isTablet ? { marginLeft: 32, width: 343 } : { height: 476 },
  };
});
