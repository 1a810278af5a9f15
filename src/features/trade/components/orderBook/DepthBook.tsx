import type { StyleProp, ViewStyle } from 'react-native';
import { BaseScrollView, Styles } from '#/shared/designSystem';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { DepthAggregationSelect } from './DepthAggregationSelect';
import { DepthBookContent } from './DepthBookContent';
import { DepthBookHeader } from './DepthBookHeader';
import { DepthRatio } from './DepthRatio';

type DepthBookProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** The phone's order book. */
export function DepthBook({ market, style }: DepthBookProps) {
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
      <DepthBookContent market={market} />
    </BaseScrollView>
  );
}

const styles = Styles.create({ content: { flexGrow: 1, gap: 8 } });
