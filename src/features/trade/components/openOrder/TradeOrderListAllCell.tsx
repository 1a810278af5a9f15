/*
 * Stacks the parts of one open order in a frame: market, figures, badges and actions. It holds no
 * state and looks nothing up, so the caller has to pass the market that belongs to the order.
 */
import type { ComponentProps } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { TradeOrderActions } from './TradeOrderActions';
import { TradeOrderBadgeRow } from './TradeOrderBadgeRow';
import { TradeOrderCellFrame } from './TradeOrderCellFrame';
import { TradeOrderMarketRow } from './TradeOrderMarketRow';
import { TradeOrderTable, TradeOrderTableMini } from './TradeOrderTable';

type TradeOrderListAllCellProps = {
  order: TradeOrder;
  market: MarketMeta;
  mini?: boolean;
  allowsMarketChange?: boolean;
  /**
   * Handed on to the actions as it is. A caller whose order is part of a larger record passes its
   * own way to cancel here.
   */
  onCancel?: ComponentProps<typeof TradeOrderActions>['onCancel'];
  style?: StyleProp<ViewStyle>;
};

/** An open order with what can be done with it. */
export function TradeOrderListAllCell({
  order,
  market,
  mini = false,
  allowsMarketChange,
  onCancel,
  style,
}: TradeOrderListAllCellProps) {
  // Both tables take the same props, so only the component is swapped.
  const Table = mini ? TradeOrderTableMini : TradeOrderTable;
  return (
    <TradeOrderCellFrame style={style} testID={`TradeOrder-${order.id}`}>
      <TradeOrderMarketRow allowsMarketChange={allowsMarketChange} order={order} />
      <Table market={market} order={order} />
      <TradeOrderBadgeRow isOco={order.isOco} market={market} order={order} />
      <TradeOrderActions onCancel={onCancel} order={order} />
    </TradeOrderCellFrame>
  );
}
