import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type Color, Pressable, Styles, Text } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { formatAmount } from '#/shared/localization/formatAmount';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { tradeMarketAmountPrecision } from '../../core/order/tradePrecision';
import type { TradeDepthLevel } from '../../core/orderBook/TradeDepthBook';
import { DepthOrderIcon } from './DepthOrderIcon';

export type DepthBookRowProps = {
  color: Color;
  data: TradeDepthLevel;
  /** The user has an order at this price. */
  hasOrder: boolean;
  market: MarketMeta;
  /** The decimals of prices. */
  precision: number;
  style?: StyleProp<ViewStyle>;
};

/** One level of the order book. Levels that stay as they are aren't drawn again. */
export const DepthBookRow = memo(function DepthBookRow({
  color,
  data: [price, amount],
  hasOrder,
  market,
  precision,
  style,
}: DepthBookRowProps) {
  return (
    <Pressable onPress={() => eventBusEmit('depth', price)} style={[styles.row, style]}>
      {hasOrder && <DepthOrderIcon />}
      <Text color={color} font="Iosevka" numberOfLines={1} variant="body">
        {formatAmount(price, {
          currency: market.moneyTicker,
          currencyIsShown: false,
          exact: true,
          prec: precision,
        })}
      </Text>
      <Text font="Iosevka" numberOfLines={1} variant="body">
        {abbreviateNumber(amount, { exact: true, prec: tradeMarketAmountPrecision(market) })}
      </Text>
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
