/*
 * Shows the current price step of a market as a small button and opens the dialog to change it.
 * The two are joined by shared state and not by a result: the dialog stores the step for the
 * market, and the label reads it through useAggregation.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { Icon, modalPresent, Pressable, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useAggregation } from '../../core/orderBook/useAggregation';
import { DepthAggregationModalLazy } from './DepthAggregationModalLazy';

type DepthAggregationSelectProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** Shows the price step of an order book and lets the user choose another. */
export function DepthAggregationSelect({ market, style }: DepthAggregationSelectProps) {
  const { humanValue } = useAggregation(market);
  // The button is small, so the touch area reaches 13 beyond it above and below and 16 at the
  // sides, without taking up room in the layout.
  return (
    <Pressable
      hitSlop={{ bottom: 13, left: 16, right: 16, top: 13 }}
      onPress={() => {
        // The promise is dropped on purpose: the dialog resolves without a value, and closing it
        // without a choice leaves the step as it was.
        void modalPresent(DepthAggregationModalLazy, market);
      }}
      style={[styles.select, style]}
      testID="DepthAggregationSelect"
    >
      <Text variant="body-s">{t('trade.depth.aggregation.title')}</Text>
      <Text color="textHead" font="InterNumbers" variant="body-s">
        {humanValue}
      </Text>
      <Icon Icon={ChevronDown} color="iconSecondary" size={16} />
    </Pressable>
  );
}

const styles = Styles.create({
  // Above the book that follows, which would cover what a finger may hit.
  select: {
    alignItems: 'center',
    alignSelf: 'flex-end',
    flexDirection: 'row',
    gap: 4,
    zIndex: 1,
  },
});
