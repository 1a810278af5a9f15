import { useState } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { STANDS_ALONE } from '#/platform/formMarks';
import { StyleBreakpoint, Styles, useStyleBreakpoint, useStyles } from '#/shared/designSystem';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { ListingComponent } from '../../components/chart/ListingComponent';
import { useTradeTimeToListing } from '../../components/header/useTradeTimeToListing';
import { TradeOnboardingView } from '../../components/onboarding/TradeOnboardingView';
import { TradeForm } from '../../components/orderForm/TradeForm';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import type { Side } from '../../core/Side';
import { TradeBook } from './TradeBook';

type TradeDeskProps = {
  /** Nothing while it loads. */
  market: MarketMeta | undefined;
  marketName: string;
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

const TradeTablet = lazyPart(() => import('./TradeTablet').then((module) => module.TradeTablet));

/** The order form beside the order book; on tablets, beside chart, book and deals. */
function OpenDesk({ market, marketName, mode, onSideChange, side }: TradeDeskProps) {
  const styles = useStyles(sheet);
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  const [bboSide, setBboSide] = useState<Side>();
  return (
    <View {...STANDS_ALONE} style={styles.desk}>
      <TradeOnboardingView mode={mode} step={TradeOnboardingStep.OrderForm} style={styles.form}>
        <TradeForm
          market={market}
          marketName={marketName}
          mode={mode}
          onBboSideChange={setBboSide}
          onSideChange={onSideChange}
          side={side}
          surface={TradeChartOrderSurface.Preview}
        />
      </TradeOnboardingView>
      {isTablet ? (
        <View style={styles.panel}>
          {market && (
            <TradeTablet
              bboSide={bboSide}
              market={market}
              mode={mode}
              style={Styles.absoluteFill}
            />
          )}
        </View>
      ) : (
        <TradeBook bboSide={bboSide} market={market} mode={mode} style={styles.book} />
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
      // Without room for both, as on a page that is zoomed, the book stands below.
      flexWrap: isTablet ? 'nowrap' : 'wrap',
      gap: isTablet ? 24 : 12,
      marginTop: 4,
    },
    form: isTablet ? { width: 280 } : { flex: 1, minWidth: 120 },
    // Never narrower than a price and an amount side by side.
    book: { minHeight: 320, minWidth: 148, width: '45%' },
    panel: { flex: 1, minHeight: 520 },
  };
});
