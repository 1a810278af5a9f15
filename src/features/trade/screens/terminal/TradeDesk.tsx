import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { StyleBreakpoint, Styles, useStyles } from '#/shared/designSystem';
import { ListingComponent } from '../../components/chart/ListingComponent';
import { TradeChartDealList } from '../../components/deals/TradeChartDealList';
import { useTradeTimeToListing } from '../../components/header/useTradeTimeToListing';
import { TradeOnboardingView } from '../../components/onboarding/TradeOnboardingView';
import { TradeForm } from '../../components/orderForm/TradeForm';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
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

/** Where orders are made; before the market opens, how long that takes. */
export function TradeDesk(props: TradeDeskProps) {
  const { market } = props;
  const timeToListing = useTradeTimeToListing(market ?? { spottedAt: 0 });
  return market && timeToListing > 0 ? (
    <ListingComponent listingTimestamp={market.spottedAt} ticker={market.stockTicker} />
  ) : (
    <OpenDesk {...props} />
  );
}

/** Narrower windows have no room for the deals. */
const DEALS_WINDOW_MIN = 900;

/** The order form beside the order book; wide windows also show the latest deals. */
function OpenDesk({ market, mode, onSideChange, side }: TradeDeskProps) {
  const styles = useStyles(sheet);
  const { width } = useWindowDimensions();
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
          surface={TradeChartOrderSurface.Preview}
        />
      </TradeOnboardingView>
      <TradeBook bboSide={bboSide} market={market} mode={mode} style={styles.book} />
      {market && width >= DEALS_WINDOW_MIN && (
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
    // Never narrower than a price and an amount side by side.
    book: isTablet ? { flex: 1 } : { minWidth: 148, width: '45%' },
    deals: { flex: 1 },
  };
});
