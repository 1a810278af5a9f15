/*
 * Shows the market of an order on one side and the time it was placed on the other. The market's
 * record comes from a hook keyed by the order's market name, and the same name is handed to the
 * trade screen when the market is pressed.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { Pressable, SPACE, Styles, Text } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { useTradeOrderMarket } from './useTradeOrderMarket';

type TradeOrderMarketRowProps = {
  /**
   * Just the fields that are read here, so a caller can pass any object that has them and not only
   * a full order.
   */
  order: Pick<TradeOrder, 'ctime' | 'id' | 'marketName'>;
  /** A press on the market's name opens the trade screen on it. */
  allowsMarketChange?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The market of an order, and when it was placed. */
export function TradeOrderMarketRow({
  order,
  allowsMarketChange = true,
  style,
}: TradeOrderMarketRowProps) {
  const navigation = useNavigation();
  const market = useTradeOrderMarket(order.marketName);
  // Goes back to the tabs instead of opening another trade screen on top, so the screens above
  // them are left behind.
  const open = () =>
    navigation.popTo('Tabs', { screen: 'Trade', params: { market: order.marketName } });
  return (
    <View style={[styles.row, style]}>
      <Pressable
        disabled={!allowsMarketChange}
        isControl
        onPress={allowsMarketChange ? open : null}
      >
        <MarketPairName
          color="textHead"
          market={market}
          testID={`Trade/${order.id}/market`}
          variant="body-l"
        />
      </Pressable>
      <Text color="textHint" numberOfLines={1} style={styles.time} variant="body-s">
        {dateFormatSeconds(order.ctime)}
      </Text>
    </View>
  );
}

/**
 * When name and time don't fit side by side, the time wraps onto a line of its own; being allowed
 * to shrink, it is then shortened to one line rather than pushed past the edge.
 */
const styles = Styles.create({
  row: {
    alignItems: 'center',
    columnGap: SPACE.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
  time: { flexShrink: 1, textAlign: 'right' },
});
