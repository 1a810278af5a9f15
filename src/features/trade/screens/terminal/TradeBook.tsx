/*
 * Shows the order book column of the phone layout, switching between a loaded and a loading form
 * depending on whether the market is there. The outer view and its style are shared by both, so
 * the column keeps its place when the market arrives.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type TradeMode, tradeModeIsFuturesLike } from '#/features/markets/core/market/TradeMode';
import { Styles } from '#/shared/designSystem';
import {
  TRADE_FUTURES_INFO_HEIGHT,
  TradeFuturesInfo,
} from '../../components/funding/TradeFuturesInfo';
import { TradeOnboardingView } from '../../components/onboarding/TradeOnboardingView';
import { DepthStack } from '../../components/orderBook/DepthStack';
import { DepthStackSkeleton } from '../../components/orderBook/DepthStackSkeleton';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import { useTradeOrderPrices } from '../../core/openOrder/useTradeOrderPrices';
import type { Side } from '../../core/Side';

type TradeBookProps = {
  /**
   * Passed through to the depth view; undefined as long as no side has been set.
   */
  bboSide: Side | undefined;
  /** Nothing while it loads. */
  market: MarketMeta | undefined;
  /**
   * Stands in for the market while it loads, as the only hint whether funding will be shown.
   */
  mode: TradeMode;
  style?: StyleProp<ViewStyle>;
};

/** The phone's order book with the user's own orders marked, and a future's funding above it. */
export function TradeBook({ market, style, ...props }: TradeBookProps) {
  return (
    <View style={[styles.column, style]}>
      {market ? <LoadedBook {...props} market={market} /> : <LoadingBook mode={props.mode} />}
    </View>
  );
}

type LoadedBookProps = Omit<TradeBookProps, 'style'> & { market: MarketMeta };

/**
 * Split off because its hook needs a market; TradeBook mounts it only once there is one.
 */
function LoadedBook({ bboSide, market, mode }: LoadedBookProps) {
  const orderPriceList = useTradeOrderPrices(market);
  return (
    <>
      {market.isFutures && <TradeFuturesInfo market={market} style={styles.funding} />}
      <TradeOnboardingView mode={mode} step={TradeOnboardingStep.OrderBook} style={styles.book}>
        <DepthStack
          bboSide={bboSide}
          market={market}
          orderPriceList={orderPriceList}
          style={styles.book}
        />
      </TradeOnboardingView>
    </>
  );
}

function LoadingBook({ mode }: Pick<TradeBookProps, 'mode'>) {
  // The empty view has the height of the funding block, so that the book doesn't jump down when a
  // futures market has loaded.
  return (
    <>
      {tradeModeIsFuturesLike(mode) && <View style={styles.fundingPlace} />}
      <DepthStackSkeleton style={styles.book} />
    </>
  );
}

const styles = Styles.create({
  column: { gap: 8 },
  book: { flex: 1 },
  // In line with the columns of the book below.
  funding: { paddingLeft: 12 },
  fundingPlace: { height: TRADE_FUTURES_INFO_HEIGHT },
});
