/*
 * Shows the order book or the latest deals of a market under two tabs, and lets a price picked in
 * the book begin an order. The pick doesn't open a form by itself: it writes an order into the
 * shared store under the chart surface, where the chart's form finds it by the market's name.
 * Screen size, permission and the market's state decide whether there is such a handler at all.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  StyleBreakpoint,
  Styles,
  TabNavigation,
  TabSimple,
  useStyleBreakpoint,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  TradeChartOrderPriceSource,
  TradeChartOrderSideSource,
  TradeChartOrderSurface,
} from '../../core/chartOrder/TradeChartOrder';
import { tradeChartOrderStoreActions } from '../../core/chartOrder/tradeChartOrderStore';
import { useTradeChartOrderAllowed } from '../../core/chartOrder/useTradeChartOrderEnabled';
import { TradeFormSide, tradeFormSideFromTrade } from '../../core/order/TradeFormSide';
import { TradeChartDealList } from '../deals/TradeChartDealList';
import { DepthBook } from '../orderBook/DepthBook';
import type { DepthPick } from '../orderBook/DepthBookSide';
import { useMarketClosed } from './ChartOrderButtons';

type Tab = 'book' | 'deals';

type ChartMarketActivityProps = {
  market: MarketMeta;
  mode: TradeMode;
  style?: StyleProp<ViewStyle>;
};

/** What others offer on the market, and what they just traded. */
export function ChartMarketActivity({ market, mode, style }: ChartMarketActivityProps) {
  // Only the chosen tab's list is mounted, so switching unmounts the other along with its local
  // state.
  const [tab, setTab] = useState<Tab>('book');
  const onPick = useOrderBegin(market, mode);
  return (
    <View style={[styles.activity, style]}>
      <TabNavigation.Container onValueChange={setTab} selectedValue={tab} size="m">
        <TabSimple Tab={TabNavigation} title={t('chart.screen.book')} value="book" />
        <TabSimple Tab={TabNavigation} title={t('chart.screen.deals')} value="deals" />
      </TabNavigation.Container>
      {tab === 'book' ? (
        <DepthBook market={market} onPick={onPick} style={styles.list} />
      ) : (
        <TradeChartDealList market={market} style={styles.list} />
      )}
    </View>
  );
}

/** On phones a price of the book begins an order on the chart; `null` where the market takes none there. */
function useOrderBegin(market: MarketMeta, mode: TradeMode): DepthPick | null | undefined {
  // All three hooks run before the first exit, since React needs the same hooks on each render,
  // even on tablets where two results go unused.
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  const isAllowed = useTradeChartOrderAllowed(market, mode);
  const closed = useMarketClosed(market);
  // Distinct from the null below: undefined means that picking isn't handled here, null that the
  // market takes no order on the chart now. Keep the two apart.
  if (isTablet) return undefined;
  if (!isAllowed || closed) return null;
  // The order starts complete: a limit order at the picked price that opens a position. As the
  // direction is set here, the form doesn't derive one from the price.
  return (price, side) =>
    tradeChartOrderStoreActions().set(TradeChartOrderSurface.Chart, {
      destination: TradeFormSide.Open,
      direction: tradeFormSideFromTrade(side),
      directionSource: TradeChartOrderSideSource.Button,
      isMarket: false,
      market: market.market,
      price,
      priceLineId: null,
      priceSource: TradeChartOrderPriceSource.Chart,
    });
}

const styles = Styles.create({ activity: { gap: 8 }, list: { flex: 1 } });
