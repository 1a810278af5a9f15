import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable, StyleBreakpoint, Styles, useStyleBreakpoint } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { durationFormat } from '#/shared/time/durationFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { TradeInfoItem } from '../../components/funding/TradeInfoItem';
import { useFundingInfo } from '../../components/funding/useFundingInfo';
import { TradeOnboardingView } from '../../components/onboarding/TradeOnboardingView';
import { DepthStack } from '../../components/orderBook/DepthStack';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import { useTradeOrderPrices } from '../../core/openOrder/useTradeOrderPrices';
import type { Side } from '../../core/Side';
import type { TradeMode } from '../../core/TradeMode';

type TradeBookProps = {
  bboSide: Side | undefined;
  market: MarketMeta;
  mode: TradeMode;
  style?: StyleProp<ViewStyle>;
};

/** The order book with the user's own orders marked; on phones, a future's funding above it. */
export function TradeBook({ bboSide, market, mode, style }: TradeBookProps) {
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  const orderPriceList = useTradeOrderPrices(market);
  return (
    <View style={[styles.column, style]}>
      {market.isFutures && !isTablet && <Funding market={market} mode={mode} />}
      <TradeOnboardingView mode={mode} step={TradeOnboardingStep.OrderBook} style={styles.book}>
        <DepthStack
          bboSide={bboSide}
          market={market}
          orderPriceList={orderPriceList}
          style={styles.book}
        />
      </TradeOnboardingView>
    </View>
  );
}

function Funding({ market, mode }: Pick<TradeBookProps, 'market' | 'mode'>) {
  const { t } = useTranslation();
  const { countdown, handleInfoPress, label, rateFormatted } = useFundingInfo(market);
  return (
    <TradeOnboardingView mode={mode} step={TradeOnboardingStep.FundingRate}>
      <Pressable
        isControl
        onPress={handleInfoPress}
        style={styles.funding}
        testID="TradeFundingRate"
      >
        <TradeInfoItem description={label} value={rateFormatted} />
        <TradeInfoItem
          description={t('trade.futuresInfo.countdown')}
          value={durationFormat(countdown, { unitMin: TimeUnit.Hour })}
          valueStyle={{ textAlign: 'right' }}
        />
      </Pressable>
    </TradeOnboardingView>
  );
}

const styles = Styles.create({
  column: { gap: 8 },
  book: { flex: 1 },
  funding: { flexDirection: 'row', justifyContent: 'space-between' },
});
