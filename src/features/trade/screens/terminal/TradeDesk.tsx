import { useState } from 'react';
import { View } from 'react-native';
import { StyleBreakpoint, Styles, useStyleBreakpoint, useStyles } from '#/shared/designSystem';
import { TradeChartDealList } from '../../components/deals/TradeChartDealList';
import { TradeOnboardingView } from '../../components/onboarding/TradeOnboardingView';
import { TradeForm } from '../../components/orderForm/TradeForm';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import type { Side } from '../../core/Side';
import type { TradeMode } from '../../core/TradeMode';
import { TradeBook } from './TradeBook';

type TradeDeskProps = {
  /** Nothing while it loads. */
  market: MarketMeta | undefined;
  mode: TradeMode;
  onSideChange: (side: TradeFormSide) => void;
  side: TradeFormSide;
};

/** The order form beside the order book; wide windows also have room for the latest deals. */
export function TradeDesk({ market, mode, onSideChange, side }: TradeDeskProps) {
  const styles = useStyles(sheet);
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  const [bboSide, setBboSide] = useState<Side>();
  return (
    <View style={styles.desk}>
      <TradeOnboardingView mode={mode} step={TradeOnboardingStep.OrderForm} style={styles.form}>
        <TradeForm
          market={market}
          mode={mode}
          onBboSideChange={setBboSide}
          onSideChange={onSideChange}
          side={side}
        />
      </TradeOnboardingView>
      {market && <TradeBook bboSide={bboSide} market={market} mode={mode} style={styles.book} />}
      {market && isTablet && (
        <View style={styles.deals}>
          <TradeChartDealList market={market} style={Styles.absoluteFill} />
        </View>
      )}
    </View>
  );
}

const sheet = Styles.create(({ bp }) => {
  const isTablet = bp === StyleBreakpoint.Tablet;
  return {
    // The form stays under the thumb: on the left of phones, on the right of tablets.
    desk: {
      flexDirection: isTablet ? 'row-reverse' : 'row',
      gap: isTablet ? 24 : 12,
      marginTop: 4,
    },
    form: isTablet ? { width: 280 } : { flex: 1, minWidth: 0 },
    book: isTablet ? { flex: 1 } : { width: 160 },
    deals: { flex: 1 },
  };
});
