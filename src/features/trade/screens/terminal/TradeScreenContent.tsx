/*
 * Lays out the trading tab: header, notices, the order desk or a state in its place, and then the
 * tabs and list of what the user has. The route supplies market, mode, side and tab, and edits go
 * back through change, so the route stays the one source for them. The scroll view's ref is shared
 * by the jump to the top, the onboarding and the picking of a chart price. On anything but a
 * tablet the chart preview stands outside the scrolled content.
 */
import { type RefObject, useEffect, useRef } from 'react';
import { type ScrollView, View, type ViewStyle } from 'react-native';
import { TradeMode, tradeTabIntoMode } from '#/features/markets/core/market/TradeMode';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { TarnwickTradeSection } from '#/features/tarnwick/components/tarnwickSections';
import {
  RemoveInsets,
  ScreenTab,
  StyleBreakpoint,
  Styles,
  type TooltipHandle,
  useStyleBreakpoint,
  useStyles,
} from '#/shared/designSystem';
import { useEvent } from '#/shared/eventbus/useEvent';
import { lazyPart } from '#/shared/other/core/lazyPart';
import {
  CHART_PREVIEW_HEADER_HEIGHT,
  ChartPreview,
} from '../../components/chartScreen/ChartPreview';
import { useFavoritesCycleIsAwaited } from '../../components/header/FavoritesCycle';
import { TradeHeader } from '../../components/header/TradeHeader';
import { TradeMarketAlerts } from '../../components/marketAlerts/TradeMarketAlerts';
import { useViewSize } from '../../components/orderBook/useViewSize';
import { useTradeModalQueue } from '../../components/prompts/useTradeModalQueue';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { marketIsActive } from '../../core/marketIsActive';
import { TradeOnboardingPart } from '../../core/onboarding/TradeOnboardingPart';
import { tradeOnboardingRun } from '../../core/onboarding/tradeOnboardingRun';
import { tradeOnboardingStoreActions } from '../../core/onboarding/tradeOnboardingStore';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeModalPriority } from '../../core/prompts/TradeModalPriority';
import { tradeFormChartPick } from '../../utils/orderForm/tradeFormChartPick';
import type { useTradeRoute } from '../useTradeRoute';
import { TradeDesk } from './TradeDesk';
import { TradeUserInfoList, TradeUserInfoTabs } from './TradeUserInfo';

/** About as tall as what stands in the place of the order form. */
const StatePlace = () => <View style={{ height: 300 }} />;
/**
 * Loaded on demand, since most visits find their market. StatePlace holds the room meanwhile, so
 * that the tabs below don't jump.
 */
const TradeMarketMissing = lazyPart(
  () => import('../../components/chartScreen/ChartMarketMissing').then((m) => m.TradeMarketMissing),
  StatePlace,
);
const TradeMarketNotActive = lazyPart(
  () =>
    import('../../components/marketAlerts/TradeMarketNotActive').then(
      (m) => m.TradeMarketNotActive,
    ),
  StatePlace,
);

type TradeScreenContentProps = ReturnType<typeof useTradeRoute> & {
  /**
   * Created by the parent and only handed on to the onboarding here.
   */
  tooltip: RefObject<TooltipHandle | null>;
};

/** Where and what to trade, and below it what the user has placed and holds. */
export function TradeScreenContent({ change, openings, route, tooltip }: TradeScreenContentProps) {
  const styles = useStyles(sheet);
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  const { data, error, refetch } = useMarketMeta(route.market);
  // An error alone isn't enough: if a refetch fails while older data is there, the screen goes on
  // with that data.
  const isMissing = error !== null && !data;
  const isPlaceAwaited = useFavoritesCycleIsAwaited();
  // While the favorites cycle is awaited, the market is withheld even if its data has arrived. The
  // parts below then show their loading state, and the tabs and the list aren't mounted at all.
  const market = isPlaceAwaited ? undefined : data;
  const isActive = marketIsActive(market);
  // A route mode without a matching trade mode counts as Spot.
  const mode = tradeTabIntoMode(route.mode) ?? TradeMode.Spot;

  // The measured height sets the least height of the list: 700 gives 700 - 56 = 644, which leaves
  // room for the tabs above it. Until the first layout there is no size, and 0 is used.
  const { onLayout, size } = useViewSize();
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    // Zero means that there is nothing to react to. Each later change of the count jumps to the
    // top without animation, even if the route itself is the same as before.
    if (openings > 0) scroll.current?.scrollTo({ animated: false, y: 0 });
  }, [openings]);
  // An adapter with a setOffset method in place of the scroll view itself. It looks up
  // scroll.current on each call, so it can be created before the view is mounted, and the ref
  // keeps its identity across renders.
  const scrollRef = useRef({
    setOffset: (x: number, y: number, animated: boolean) =>
      scroll.current?.scrollTo({ animated, x, y }),
  });
  // Stays null on tablets and without a market, as ChartPreview isn't rendered then.
  const chartPreview = useRef<{ hide: () => void }>(null);
  const onboarding = { chartPreview, scrollRef, tooltip };
  // The queue is enabled only for an active market, so prompts don't compete with the missing or
  // inactive state.
  const { addToQueue } = useTradeModalQueue({
    isEnabled: isActive,
    market,
    onboarding,
    tab: route.mode,
  });
  const guide = () => {
    // The second part follows the next order again.
    tradeOnboardingStoreActions().replay(route.mode);
    // Goes through the queue rather than starting at once, so that the guide takes its turn among
    // the other modals by priority.
    addToQueue(
      () => tradeOnboardingRun({ ...onboarding, part: TradeOnboardingPart.One }),
      TradeModalPriority.Onboarding,
    );
  };

  useEvent('tradeChartPrice', ({ surface }) => {
    // Other chart surfaces send the same event and are ignored here. The tablet's chart uses the
    // Preview surface too, so its picks get through.
    if (surface !== TradeChartOrderSurface.Preview) return;
    const scrollToTop = () => scroll.current?.scrollTo({ y: 0 });
    tradeFormChartPick({ market: route.market, mode, scrollToTop });
  });

  // The order of the cases matters. Missing comes first, inactive needs a loaded market, and
  // everything else, loading included, falls to TradeDesk, which accepts an undefined market. On
  // phones a bordered view as tall as the preview's header holds its place while the market loads;
  // for a missing market there is neither.
  return (
    <>
      <ScreenTab.Content contentContainerStyle={styles.content} onLayout={onLayout} ref={scroll}>
        <TradeHeader
          isMarketMissing={isMissing}
          market={market}
          mode={mode}
          onGuide={guide}
          onRouteChange={change}
        />
        {market && isActive && <TradeMarketAlerts market={market} />}
        {market && isActive && (
          <TarnwickTradeSection tickers={[market.stockTicker, market.moneyTicker]} />
        )}
        {isMissing ? (
          <TradeMarketMissing error={error} onRetry={refetch} />
        ) : market && !isActive ? (
          <TradeMarketNotActive
            market={market}
            onRouteChange={change}
            testID="TradeMarketNotActive"
          />
        ) : (
          <TradeDesk
            market={market}
            marketName={route.market}
            mode={mode}
            onSideChange={(side) => change({ side })}
            side={route.side ?? TradeFormSide.Buy}
          />
        )}
        {!isPlaceAwaited && (
          <TradeUserInfoTabs
            market={market}
            mode={mode}
            onTabChange={(tab) => change({ tab })}
            style={styles.tabs}
            tab={route.tab}
          />
        )}
        {/* A short list doesn't pull the screen down when the tab changes. */}
        <View style={{ minHeight: (size?.height ?? 0) - TABS_HEIGHT }}>
          {!isPlaceAwaited && <TradeUserInfoList market={market} mode={mode} tab={route.tab} />}
        </View>
      </ScreenTab.Content>
      {!isTablet && (
        <RemoveInsets noBottom noHorizontal>
          {market ? (
            <ChartPreview market={market} ref={chartPreview} />
          ) : (
            !isMissing && <View style={styles.chart} />
          )}
        </RemoveInsets>
      )}
    </>
  );
}

/** Of the list's tabs, with the gap below them. */
const TABS_HEIGHT = 56;

/**
 * The tabs need their own background and a zIndex because the list scrolls beneath them. The cast
 * is there for "sticky", a position that the ViewStyle type doesn't list.
 */
const sheet = Styles.create(({ theme }) => ({
  content: { gap: 8 },
  chart: {
    borderColor: theme.color.border,
    borderBottomWidth: 1,
    borderTopWidth: 1,
    height: CHART_PREVIEW_HEADER_HEIGHT,
  },
  // However far the list is scrolled, it says what it lists.
  tabs: {
    backgroundColor: theme.color.bg,
    marginTop: 12,
    position: 'sticky',
    top: 0,
    zIndex: 1,
  } as unknown as ViewStyle,
}));
