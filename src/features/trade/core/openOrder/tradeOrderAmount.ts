import type { TradeOrder } from '../order/TradeOrder';
import { TradeOrderTypeTrade } from '../order/tradeOrderEnums';
import { Side } from '../Side';

const SPENDING: readonly number[] = [TradeOrderTypeTrade.Market, TradeOrderTypeTrade.StopMarket];

type Order = Pick<TradeOrder, 'deal_money' | 'deal_stock' | 'side' | 'type'>;

/** A spot market or stop-market buy says what to spend: its amounts are in quote currency. */
export function tradeOrderAmountSide({
  side,
  type,
}: Pick<Order, 'side' | 'type'>): 'money' | 'stock' {
  return side === Side.Buy && SPENDING.includes(type) ? 'money' : 'stock';
}

/** What is filled, in the currency of the order's amount. */
export function tradeOrderAmountFilled(order: Order): string {
  return tradeOrderAmountSide(order) === 'money' ? order.deal_money : order.deal_stock;
}
