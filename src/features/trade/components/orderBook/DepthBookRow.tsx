import { createContext, memo, use } from 'react';
import { type GestureResponderEvent, type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketAmountPrecision } from '#/features/markets/core/market/tradePrecision';
import { type Color, Pressable, Styles, Text } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import type { TradeDepthLevel } from '../../core/orderBook/TradeDepthBook';
import { DepthOrderIcon } from './DepthOrderIcon';
import { DepthFiguresContext, depthAmountFormat } from './depthFigures';

export type DepthBookRowProps = {
  color: Color;
  data: TradeDepthLevel;
  /** The user has an order at this price. */
  hasOrder: boolean;
  market: MarketMeta;
  /** Without it the row is plain text. */
  onPress?: (place: number, event: GestureResponderEvent) => void;
  /** Counted from the best price. */
  place: number;
  /** The decimals of prices. */
  precision: number;
  style?: StyleProp<ViewStyle>;
};

const AmountContext = createContext('');

function DepthAmount() {
  const { fontSize } = use(DepthFiguresContext);
  return (
    <Text font="Iosevka" numberOfLines={1} style={{ fontSize }}>
      {use(AmountContext)}
    </Text>
  );
}

/**
 * One level of the order book. A level that stays as it is isn't drawn again, and of one whose
 * amount changes, which happens all the time, only the amount.
 */
export const DepthBookRow = memo(function DepthBookRow({
  data: [price, amount],
  market,
  ...props
}: DepthBookRowProps) {
  const { amountLength } = use(DepthFiguresContext);
  const text = depthAmountFormat(amount, tradeMarketAmountPrecision(market), amountLength);
  return (
    <AmountContext value={text}>
      <DepthPriceRow {...props} market={market} price={price} />
    </AmountContext>
  );
});

type DepthPriceRowProps = Omit<DepthBookRowProps, 'data'> & { price: string };

const DepthPriceRow = memo(function DepthPriceRow({
  color,
  hasOrder,
  market,
  onPress,
  place,
  precision,
  price,
  style,
}: DepthPriceRowProps) {
  const { fontSize } = use(DepthFiguresContext);
  const texts = (
    <>
      {hasOrder && <DepthOrderIcon />}
      <Text color={color} font="Iosevka" numberOfLines={1} style={{ fontSize }}>
        {formatAmount(price, {
          currency: market.moneyTicker,
          currencyIsShown: false,
          exact: true,
          prec: precision,
        })}
      </Text>
      <DepthAmount />
    </>
  );
  if (!onPress) return <View style={[styles.row, style]}>{texts}</View>;
  return (
    <Pressable onPress={(event) => onPress(place, event)} style={[styles.row, style]}>
      {texts}
    </Pressable>
  );
});

const styles = Styles.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: 20,
  },
});
