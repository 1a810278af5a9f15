import { type RefObject, useRef } from 'react';
import type { ScrollView, ViewStyle } from 'react-native';
import {
  RemoveInsets,
  ScreenTab,
  Styles,
  type TooltipHandle,
  useStyles,
} from '#/shared/designSystem';
import { useEvent } from '#/shared/eventbus/useEvent';
import { ChartPreview } from '../../components/chartScreen/ChartPreview';
import { TradeHeader } from '../../components/header/TradeHeader';
import { useTradeModalQueue } from '../../components/prompts/useTradeModalQueue';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { useMarketMeta } from '../../core/market/useMarketMeta';
import { TradeOnboardingPart } from '../../core/onboarding/TradeOnboardingPart';
import { tradeOnboardingRun } from '../../core/onboarding/tradeOnboardingRun';
import { tradeOnboardingStoreActions } from '../../core/onboarding/tradeOnboardingStore';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeModalPriority } from '../../core/prompts/TradeModalPriority';
import { TradeMode, tradeTabIntoMode } from '../../core/TradeMode';
import { tradeFormChartPick } from '../../utils/orderForm/tradeFormChartPick';
import { useTradeRoute } from '../useTradeRoute';
import { TradeDesk } from './TradeDesk';
import { TradeUserInfoList, TradeUserInfoTabs } from './TradeUserInfo';

/** Where and what to trade, and below it what the user has placed and holds. */
export function TradeScreenContent({ tooltip }: { tooltip: RefObject<TooltipHandle | null> }) {
  const styles = useStyles(sheet);
  const { change, route } = useTradeRoute();
  const { data: market } = useMarketMeta(route.market);
  const mode = tradeTabIntoMode(route.mode) ?? TradeMode.Spot;

  const scroll = useRef<ScrollView>(null);
  const scrollRef = useRef({
    setOffset: (x: number, y: number, animated: boolean) =>
      scroll.current?.scrollTo({ animated, x, y }),
  });
  const chartPreview = useRef<{ hide: () => void }>(null);
  const onboarding = { chartPreview, scrollRef, tooltip };
  const { addToQueue } = useTradeModalQueue({ market, onboarding, tab: route.mode });
  const guide = () => {
    // The second part follows the next order again.
    tradeOnboardingStoreActions().replay(route.mode);
    addToQueue(
      () => tradeOnboardingRun({ ...onboarding, part: TradeOnboardingPart.One }),
      TradeModalPriority.Onboarding,
    );
  };

  useEvent('tradeChartPrice', ({ surface }) => {
    if (surface !== TradeChartOrderSurface.Preview) return;
    const scrollToTop = () => scroll.current?.scrollTo({ y: 0 });
    tradeFormChartPick({ market: route.market, mode, scrollToTop });
  });

  return (
    <>
      <ScreenTab.Content contentContainerStyle={styles.content} ref={scroll}>
        <TradeHeader market={market} mode={mode} onGuide={guide} onRouteChange={change} />
        <TradeDesk
          market={market}
          mode={mode}
          onSideChange={(side) => change({ side })}
          side={route.side ?? TradeFormSide.Buy}
        />
        <TradeUserInfoTabs
          mode={mode}
          onTabChange={(tab) => change({ tab })}
          style={styles.tabs}
          tab={route.tab}
        />
        <TradeUserInfoList tab={route.tab} />
      </ScreenTab.Content>
      {market && (
        <RemoveInsets noBottom noHorizontal>
          <ChartPreview market={market} ref={chartPreview} />
        </RemoveInsets>
      )}
    </>
  );
}

const sheet = Styles.create(({ theme }) => ({
  content: { gap: 8 },
  // However far the list is scrolled, it says what it lists.
  tabs: {
    backgroundColor: theme.color.bg,
    marginTop: 12,
    position: 'sticky',
    top: 0,
    zIndex: 1,
  } as unknown as ViewStyle,
}));
