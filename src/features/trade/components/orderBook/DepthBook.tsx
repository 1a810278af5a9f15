/*
 * Stacks the parts of the phone's order book in one scroll view: price step, ratio, header and the
 * two sides. Each part gets the market and finds its own data by it, while the prices of the
 * user's orders are looked up here and handed down.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { BaseScrollView, Styles } from '#/shared/designSystem';
import { useTradeOrderPrices } from '../../core/openOrder/useTradeOrderPrices';
import { DepthAggregationSelect } from './DepthAggregationSelect';
import { DepthBookContent } from './DepthBookContent';
import { DepthBookHeader } from './DepthBookHeader';
import type { DepthPick } from './DepthBookSide';
import { DepthRatio } from './DepthRatio';

type DepthBookProps = {
  market: MarketMeta;
  /** With `null` the prices are plain text. */
  onPick?: DepthPick | null;
  style?: StyleProp<ViewStyle>;
};

/** The phone's order book, with the user's own orders marked. */
export function DepthBook({ market, onPick, style }: DepthBookProps) {
  // A set of prices, so a row can test for an own order by lookup instead of searching a list.
  const orderPriceList = useTradeOrderPrices(market);
  return (
    <BaseScrollView
      nestedScrollEnabled
      contentContainerStyle={styles.content}
      style={style}
      testID="DepthBook"
    >
      <DepthAggregationSelect market={market} />
      <DepthRatio market={market} />
      <DepthBookHeader market={market} />
      <DepthBookContent market={market} onPick={onPick} orderPriceList={orderPriceList} />
    </BaseScrollView>
  );
}

/**
 * Lets the content grow to the height of the view, which gives the book spare room to fill with
 * rows. In a low view the book keeps its minimum height and the whole scrolls.
 */
const styles = Styles.create({ content: { flexGrow: 1, gap: 8 } });
