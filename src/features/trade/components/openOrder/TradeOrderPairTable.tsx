/*
 * Builds the table that tells which orders a cancellation covers: market and side once, then one
 * price row for each order, then the amount. Market and side are read from the first order and
 * stand for all of them. The helper for the amounts is exported, so that the list entry of a pair
 * shows them by the same rule.
 */
import { VTable } from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { formatMarketValue } from '../../core/openOrder/formatMarketValue';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrderIsTp, tradeOrderIsTpsl } from '../../core/order/tradeOrderTpsl';
import { tradeOrderTypeIsStop } from '../../core/order/tradeOrderTypes';
import { tradeSideExtendedFromParts } from '../../core/position/TradeSideExtended';
import { useTradeOrderMarket } from './useTradeOrderMarket';

/** The amounts of both orders; one of them may have been changed. */
export function tradeOrderPairAmounts(orders: readonly TradeOrder[]): string[] {
  // Equal amounts are shown once, in the order of the legs: '5' and '5' give one entry, '5' and
  // '3' give two. The comparison is on text, so '5' and '5.0' would count as different.
  return [...new Set(orders.map(({ amount }) => amount))];
}

/** What is cancelled when a pair is: both orders by their prices. */
export function TradeOrderPairTable({ orders }: { orders: readonly TradeOrder[] }) {
  // The list must not be empty. The cast only tells the type checker so; nothing tests it at run
  // time.
  const [first] = orders as [TradeOrder];
  const market = useTradeOrderMarket(first.marketName);
  const side = tradeSideExtendedFromParts({ positionSide: first.position_side, side: first.side });
  const labelOf = (order: TradeOrder) => {
    // Tested first, because a take-profit or stop-loss order is named by its purpose. Other orders
    // are named by the price shown beside them: the trigger price for a stop type, the order's own
    // price for the rest.
    if (tradeOrderIsTpsl(order)) {
      return t(`global.orderType.${tradeOrderIsTp(order) ? 'takeProfit' : 'stopLoss'}`);
    }
    return t(
      `trade.openOrders.field.${tradeOrderTypeIsStop(order.type) ? 'activationPrice' : 'price'}`,
    );
  };
  // The ticker is added to prices and amounts alike, so the figures in this one column can be told
  // apart by their currency.
  const format = (value: string, of: 'money' | 'stock') =>
    formatMarketValue(value, {
      market,
      side: of,
      byPrecision: true,
      exact: of === 'money',
      withTicker: true,
    });
  // The value of a price row turns on the same stop test as its label, so the two have to be
  // changed together.
  return (
    <VTable color="bgLayer2">
      <VTable.TextRow
        label={formatMarket(first.marketName)}
        value={t(`trade.openOrders.field.side.${side}`)}
      />
      {orders.map((order) => (
        <VTable.TextRow
          key={order.id}
          label={labelOf(order)}
          value={format(
            tradeOrderTypeIsStop(order.type) ? order.activation_price : order.price,
            'money',
          )}
        />
      ))}
      <VTable.TextRow
        label={t('trade.openOrders.field.amount')}
        value={tradeOrderPairAmounts(orders)
          .map((amount) => format(amount, 'stock'))
          .join(' / ')}
      />
    </VTable>
  );
}
