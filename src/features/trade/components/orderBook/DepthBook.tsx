import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { BaseScrollView, Styles } from '#/shared/designSystem';
import { useTradeOrderPrices } from '../../core/openOrder/useTradeOrderPrices';
import { DepthAggregationSelect } from './DepthAggregationSelect';
import { DepthBookContent } from './DepthBookContent';
import { DepthBookHeader } from './DepthBookHeader';
import { DepthRatio } from './DepthRatio';

type DepthBookProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** The phone's order book, with the user's own orders marked. */
export function DepthBook({ market, style }: DepthBookProps) {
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
      <DepthBookContent market={market} orderPriceList={orderPriceList} />
    </BaseScrollView>
  );
}

const styles = Styles.create({ content: { flexGrow: 1, gap: 8 } });
